export { iconSizes, VelmoraTheme } from './VelmoraTheme.tsx';
export { displayFace, textFace } from './typography.ts';
