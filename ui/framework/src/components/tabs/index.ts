export { ScrollableTabs } from './ScrollableTabs.tsx';
