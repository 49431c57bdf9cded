import { type KeyboardEvent, useRef } from 'react';

import type { VolumeControlHandle } from './VolumeControl.tsx';

const TEXT_FIELDS = 'input:not([type="range"]), textarea, [contenteditable]';

/** The key's code: where letters aren't Latin it gives another one. */
const M_KEY = 77;

/** M, pressed anywhere in a player, mutes it. Returns what its volume control and its root take. */
export function useMuteShortcut({ needsControl = false } = {}) {
  const control = useRef<VolumeControlHandle>(undefined);
  return {
    getRef: (handle: VolumeControlHandle) => {
      control.current = handle;
    },
    onKeyDownCapture: (event: KeyboardEvent) => {
      if (event.keyCode !== M_KEY || (needsControl && !event.ctrlKey)) return;
      if ((event.target as Element).matches(TEXT_FIELDS)) return;
      event.preventDefault();
      event.stopPropagation();
      control.current?.toggleMuteForShortcut(event);
    },
  };
}
