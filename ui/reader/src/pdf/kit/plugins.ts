/** An addition to a viewer, such as its search. It is made once and stays while documents come and go. */
export interface Plugin {
  getName: () => string;
  init?: () => void;
  /** Another document is about to take the place of the shown one. */
  clear?: () => void;
  /** The viewer is leaving the page. */
  unload?: () => void;
}

/** What the mouse does on the pages. */
export interface ToolHandler {
  getType: () => string;
  onActivate?: () => void;
  onDeactivate?: () => void;
  onLButtonDown?: (event: MouseEvent) => void;
  onLButtonDblClk?: (event: MouseEvent) => void;
  /** These two come wherever the pointer is. */
  onMouseMove?: (event: MouseEvent) => void;
  onLButtonUp?: (event: MouseEvent) => void;
  /** Answers whether the key has been used. */
  onKeyDown?: (event: KeyboardEvent) => boolean;
  onKeyUp?: (event: KeyboardEvent) => void;
  /** What the tool offers at this place; nothing leaves the menu to the document. */
  getContextMenu?: (event: MouseEvent) => ContextMenu | undefined;
}

export interface ContextMenu {
  className?: string;
  items: ContextMenuItem[];
}

export interface ContextMenuItem {
  menuname: string;
  /** Called with the name of the item that was chosen. */
  onContextMenu: (item: { menuname: string }) => void;
}
