export { ClassScreen } from './ClassScreen.tsx';
