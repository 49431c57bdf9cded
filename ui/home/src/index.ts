export { AboutDialog } from './frame/AboutDialog.tsx';
export { ApplicationMenu } from './frame/ApplicationMenu.tsx';
export { HomeScreen } from './HomeScreen.tsx';
export { shelf } from './shelf/shelf.ts';
export { LoginScreen } from './login/LoginScreen.tsx';
