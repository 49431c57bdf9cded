export { iconSizes, VelmoraTheme } from './VelmoraTheme.tsx';
export { displayFace } from './typography.ts';
