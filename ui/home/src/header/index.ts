export { AboutDialog } from './AboutDialog.tsx';
export { ApplicationMenu } from './ApplicationMenu.tsx';
