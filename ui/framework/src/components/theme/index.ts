export { FrameRoot } from './FrameRoot.tsx';
export { iconSizes, VelmoraTheme } from './VelmoraTheme.tsx';
export { displayFace } from './typography.ts';
