declare module '@dragdroptouch/drag-drop-touch' {
  /** Turns touches on draggable elements in `dragRoot` into the events of drag and drop. */
  export function enableDragDropTouch(
    dragRoot: Element,
    dropRoot: Element,
    options: { allowDragScroll?: boolean; dragThresholdPixels?: number; forceListen?: boolean },
  ): void;
}
