import type { SyntheticEvent } from 'react';
import { useEffect, useRef } from 'react';

import { useCoreBuild } from '../build.ts';
import { Utilities } from '../utilities/utilities.ts';
import { handleKeyPress } from './keyPress.ts';

export interface OverlayProps {
  callToAction: string;
  cbk?: (event: SyntheticEvent) => void;
  ariaHidden?: 'true' | 'false';
}

/** Stands inside an element of class "velmora-component", whose hover it follows. */
export function Overlay({ callToAction, cbk, ariaHidden = 'false' }: OverlayProps) {
  const { overlayTextIsButton } = useCoreBuild();
  const band = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const host = band.current && Utilities.closestByClassName(band.current, 'velmora-component');
    if (!host) return undefined;
    const listeners = new AbortController();
    const show = () => host.classList.add('showOverlay');
    const hide = () => host.classList.remove('showOverlay');
    host.addEventListener('mouseenter', show, listeners);
    host.addEventListener('mouseleave', hide, listeners);
    return () => {
      listeners.abort();
      hide();
    };
  }, []);

  const button = { role: 'button', tabIndex: 0, onKeyDown: handleKeyPress((event) => cbk?.(event)) };
  return (
    <div ref={band} className="overlay" role="presentation" aria-hidden={ariaHidden} onClick={cbk}>
      <span {...(overlayTextIsButton && button)}>{callToAction}</span>
    </div>
  );
}
