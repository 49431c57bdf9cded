export { statusColorUtils } from './assignments/statusColorUtils.ts';
export { CommonUtils } from './commonUtils.ts';
export { DataFormatter } from './dataFormatter/dataFormatter.ts';
export { PdpRedirectService } from './links/pdpRedirectService.ts';
export { DOM } from './nodeTree/dom.ts';
export type { StudyAsset } from './studyVideo/assetCards.ts';
export { UrlUtils } from './urlUtils/urlUtils.ts';
