export type { AssetNode, AssetRecord, AssetSlate, PageLayout, PageSize, SpreadPlace } from './assetRecord.ts';
export { ASSET_STORE, type AssetStoreInstance } from './assetStore.ts';
export { readAsset } from './readAsset.ts';
