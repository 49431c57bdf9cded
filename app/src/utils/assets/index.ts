export type { AssetNode, AssetRecord } from './assetRecord.ts';
export { ASSET_STORE } from './assetStore.ts';
export { findEntry, toTocNodes } from './contentsTree.ts';
export { entriesBelow, findEntryAt, findPagePlace } from './pagePlace.ts';
export { readAsset } from './readAsset.ts';
