export type { StudyAsset } from '../assets/studyAsset.ts';
export { getStaticBaseUrl, getVantrelsUrl } from './addresses.ts';
export * from './channels.ts';
