import { useOnline } from '@velmora/framework/page';
import { useEffect, useState } from 'react';

import { findCover, loadCover } from './covers.ts';

/** A book's picture, offline too once it was shown; `isMissing` when there is none to be had. */
export function useCover(address = ''): { picture: string | undefined; isMissing: boolean } {
  const isOnline = useOnline();
  /** The cover that was asked for last, once there is an answer: that of another book may be shown by now. */
  const [settled, setSettled] = useState<{ address: string }>();

  useEffect(() => {
    if (!address || findCover(address)) return undefined;
    let isShown = true;
    const settle = () => isShown && setSettled({ address });
    loadCover(address).then(settle, settle);
    return () => {
      isShown = false;
    };
  }, [address, isOnline]);

  const picture = findCover(address);
  return { picture, isMissing: !picture && (!address || settled?.address === address) };
}
