export { FrameRoot } from './FrameRoot.tsx';
export { VelmoraTheme } from './VelmoraTheme.tsx';
export { WindowRoot } from './WindowRoot.tsx';
export { glide, isCalm } from './motion.ts';
export { getReaderTheme, type ReaderTheme, type ReaderThemeName } from './readerTheme.ts';
export { displayFace, textFace } from './typography.ts';
