/**
 * What floats beside a page in use: players, editors, answers. All of it has one owner, which gives each its place
 * where it covers no other, beside the words that it is about, and has Escape close what was used last.
 *
 * - `<Floating onClose findWords width least>…</Floating>` holds anything, also from inside a book's page. With `isOpen`
 *   false it goes on unseen and keeps its state.
 * - `<NonModalDialog open onClose title actions>…</NonModalDialog>` is one with a title and a cross.
 * - `<FloatingArea />` in a positioned element says where the room is; without one, all of the window is.
 */
export { Floating, type FloatingProps } from './Floating.tsx';
export { FloatingArea } from './FloatingArea.tsx';
export type { WindowBox } from './floatingLayer.ts';
export { NonModalDialog } from './NonModalDialog.tsx';
