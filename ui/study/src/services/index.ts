export { AssetTypes, type StudyAsset } from '../assets/studyAsset.ts';
export { getStaticBaseUrl, getTavolinUrl, getVantrelsUrl } from './addresses.ts';
export * from './channels.ts';
