import { type DragEvent, useState } from 'react';

/** Takes what is dragged onto a row, and knows while something is over it. */
export function useContentDrop(onDrop?: (data: string) => void) {
  const [isDragOver, setIsDragOver] = useState(false);
  const handlers = onDrop && {
    onDragOver: (event: DragEvent) => {
      event.preventDefault();
      event.dataTransfer.dropEffect = 'copy';
      setIsDragOver(true);
    },
    onDragLeave: (event: DragEvent) => {
      if (!event.currentTarget.contains(event.relatedTarget as Node | null)) setIsDragOver(false);
    },
    onDrop: (event: DragEvent) => {
      event.preventDefault();
      setIsDragOver(false);
      const data = event.dataTransfer.getData('application/json');
      if (data) onDrop(data);
    },
  };
  return { isDragOver, handlers };
}
