export { App, type AppProps } from './App.tsx';
export { BrowserNotice } from './BrowserNotice.tsx';
export { ErrorCard } from './ErrorCard.tsx';
export { ErrorPage } from './ErrorPage.tsx';
export { createPageHistory, type PageHistory } from './pageHistory.ts';
export { PAGE_MESSAGE_RECEIVED, type PageMessage } from './pageMessages.ts';
export { TagManager, type TagManagerArguments } from './TagManager.tsx';
