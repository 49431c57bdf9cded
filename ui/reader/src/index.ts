export { ReaderScreen } from './host/ReaderScreen.tsx';
export { PAGE_PAINTED, PAGE_REQUESTED } from './host/pageTimes.ts';
