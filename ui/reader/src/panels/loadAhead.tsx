import { type ComponentType, lazy, useState } from 'react';

export interface AheadComponent {
  (): React.ReactNode;
  /** Called while there is nothing else to do. */
  load: () => Promise<unknown>;
}

/**
 * As `lazy`, but there at once when it was loaded before it is shown: whoever opens a search by key types on
 * immediately.
 */
export function loadAhead(load: () => Promise<ComponentType>): AheadComponent {
  let loaded: ComponentType | undefined;
  const loadOnce = async () => {
    // A change of the network may have cut the first attempt short.
    loaded ??= await load().catch(load);
    return { default: loaded };
  };
  const Late = lazy(loadOnce);
  function Ahead() {
    // The one that it began with: another would start anew.
    const [Shown] = useState(() => loaded ?? Late);
    return <Shown />;
  }
  return Object.assign(Ahead, { load: loadOnce });
}
