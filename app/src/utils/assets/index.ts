export type { AssetNode, AssetRecord } from './assetRecord.ts';
export { ASSET_STORE } from './assetStore.ts';
export { findEntry } from './contentsTree.ts';
export { loadContents } from './loadContents.ts';
export { entriesBelow, findEntryAt, findPagePlace } from './pagePlace.ts';
export { findPageByLabel, findPrintedPage } from './printedPages.ts';
export { readAsset } from './readAsset.ts';
