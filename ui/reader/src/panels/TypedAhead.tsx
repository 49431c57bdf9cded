import { useEffect } from 'react';

/** Stands where a panel will be, and hands what is typed meanwhile to the field that takes the keys there. */
export function TypedAhead() {
  useEffect(() => {
    let typed = '';
    const keep = ({ key, ctrlKey, metaKey }: KeyboardEvent) => {
      if (key === 'Backspace') typed = typed.slice(0, -1);
      else if (key.length === 1 && !ctrlKey && !metaKey) typed += key;
    };
    window.addEventListener('keydown', keep);
    return () => {
      window.removeEventListener('keydown', keep);
      // The panel's own effects come first.
      queueMicrotask(() => {
        const isField = document.activeElement instanceof HTMLInputElement;
        // As the user would: the field hears of it, and its history has it.
        if (typed && isField) document.execCommand('insertText', false, typed);
      });
    };
  }, []);
  return null;
}
