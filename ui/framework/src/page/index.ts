export { App } from './App.tsx';
export { ErrorBoundary } from './ErrorBoundary.tsx';
export { ErrorCard } from './ErrorCard.tsx';
export { ErrorPage } from './ErrorPage.tsx';
export { createPageHistory } from './pageHistory.ts';
export * from './stores/index.ts';
export { useOnline } from './useOnline.ts';
export { handleTokenValidationError } from '../answers/tokenFailure.ts';
