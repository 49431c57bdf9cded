export { toSpeakableMath } from './question/toSpeakableMath.ts';
export type * from './widgetContract.ts';
