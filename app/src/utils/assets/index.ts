export type { AssetRecord } from './assetRecord.ts';
export { ASSET_STORE } from './assetStore.ts';
export { readAsset } from './readAsset.ts';
