import { useEffect, useState } from 'react';

import { findCover, loadCover } from './covers.ts';

/** A book's picture, offline too once it was shown; `isMissing` when there is none to be had. */
export function useCover(address: string | undefined): { picture: string | undefined; isMissing: boolean } {
  const [picture, setPicture] = useState(() => (address ? findCover(address) : undefined));
  const [isMissing, setMissing] = useState(!address);

  useEffect(() => {
    let isShown = true;
    if (address) {
      loadCover(address).then(
        (found) => isShown && setPicture(found),
        () => isShown && setMissing(true),
      );
    }
    return () => {
      isShown = false;
    };
  }, [address]);
  return { picture, isMissing };
}
