/** Standard actions that the shell carries out itself, on the window that has the focus. */
export type MenuRole =
  | 'undo'
  | 'redo'
  | 'cut'
  | 'copy'
  | 'paste'
  | 'selectAll'
  | 'minimize'
  | 'close'
  | 'about'
  | 'services'
  | 'hide'
  | 'hideOthers'
  | 'unhide'
  | 'front';

/** An item as the page that draws the menu bar gets it: plain data, its action named by `id`. */
interface MenuItemView {
  id: string;
  type: 'item' | 'separator';
  label: string;
  accelerator?: string;
  enabled: boolean;
}

export interface MenuView {
  id: string;
  label: string;
  items: MenuItemView[];
}
