import { useEffect, useState } from 'react';

/**
 * For dialogs beside which the window stays in use: the kit hides all that stands beside a dialog's own element from
 * screen readers, and alone in a box it hides nothing.
 */
export function useOwnContainer(isWanted: boolean): HTMLElement | undefined {
  const [box] = useState(() => (isWanted ? document.createElement('div') : undefined));
  useEffect(() => {
    if (!box) return undefined;
    document.body.append(box);
    return () => box.remove();
  }, [box]);
  return box;
}
