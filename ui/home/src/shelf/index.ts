export { HomeScreen } from './HomeScreen.tsx';
export { shelf } from './shelf.ts';
