import { useEffect, useRef, useState } from 'react';

/** How long a button says that it has copied. */
const COPIED_FOR = 2000;

/** Copies texts, and knows for a while whether the last one arrived on the clipboard. */
export function useCopied(onCopied?: (text: string) => void) {
  const [state, setState] = useState<'copied' | 'failed' | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isBusy = useRef(false);
  useEffect(() => () => clearTimeout(timer.current), []);

  const copy = async (text: string) => {
    if (isBusy.current) return;
    isBusy.current = true;
    try {
      await navigator.clipboard.writeText(text);
    } catch (error) {
      console.warn('The clipboard took nothing:', error);
      isBusy.current = false;
      setState('failed');
      return;
    }
    setState('copied');
    timer.current = setTimeout(() => {
      isBusy.current = false;
      setState(null);
    }, COPIED_FOR);
    onCopied?.(text);
  };
  return { isCopied: state === 'copied', hasFailed: state === 'failed', copy };
}
