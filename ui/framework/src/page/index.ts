export { App, type AppProps } from './App.tsx';
export { ErrorBoundary } from './ErrorBoundary.tsx';
export { ErrorCard } from './ErrorCard.tsx';
export { ErrorPage } from './ErrorPage.tsx';
export { createPageHistory, type PageHistory } from './pageHistory.ts';
export { PAGE_MESSAGE_RECEIVED, type PageMessage } from './pageMessages.ts';
export * from './stores/index.ts';
export { handleTokenValidationError } from '../answers/tokenFailure.ts';
