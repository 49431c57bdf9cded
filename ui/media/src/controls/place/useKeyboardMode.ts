import { useEffect, useState } from 'react';

import { useMediaPlace } from './mediaPlace.ts';

/** Whether the user finds the way by Tab; a press of the mouse ends it. */
export function useKeyboardMode(): boolean {
  const { page } = useMediaPlace();
  const [isByKeyboard, setIsByKeyboard] = useState(false);
  useEffect(() => {
    const listeners = new AbortController();
    const notice = ({ key }: KeyboardEvent) => key === 'Tab' && setIsByKeyboard(true);
    page.addEventListener('keydown', notice, listeners);
    page.addEventListener('mousedown', () => setIsByKeyboard(false), listeners);
    return () => listeners.abort();
  }, [page]);
  return isByKeyboard;
}
