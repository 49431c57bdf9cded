export { BrowserNotice } from './BrowserNotice.tsx';
export { TagManager } from './TagManager.tsx';
