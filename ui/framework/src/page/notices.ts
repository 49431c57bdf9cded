export { BrowserNotice } from './BrowserNotice.tsx';
export { TagManager, type TagManagerArguments } from './TagManager.tsx';
