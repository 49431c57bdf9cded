import useMediaQuery from '@mui/material/useMediaQuery';
import { createContext, useContext, useMemo, useState } from 'react';

export const PANEL_WIDTH = 'min(24rem, 85vw)';
/** Below this width a panel lies over the text. */
const ROOM_FOR_BOTH = '(min-width: 70rem)';
/** The same while something else stands beside the text as well. */
const ROOM_FOR_THREE = '(min-width: 95rem)';

export interface Panels {
  /** The id of the open one. */
  readonly open: string | undefined;
  /** It stands beside the text and stays there while the user reads on. */
  readonly isDocked: boolean;
  readonly show: (id: string) => void;
  readonly toggle: (id: string) => void;
  readonly close: () => void;
  /** To be called when the user has chosen a place: a panel that covers the text gives way to it. */
  readonly giveWay: () => void;
  /** To be called by what stands beside the text as well; returns the operation that tells that it has gone. */
  readonly share: () => () => void;
}

const PanelContext = createContext<Panels | undefined>(undefined);

export const PanelProvider = PanelContext.Provider;

export function usePanels(): Panels {
  const panels = useContext(PanelContext);
  if (!panels) throw new Error('There are no side panels here.');
  return panels;
}

export function usePanelState(): Panels {
  const [open, setOpen] = useState<string>();
  const [isShared, setShared] = useState(false);
  const hasRoom = useMediaQuery(ROOM_FOR_BOTH, { noSsr: true });
  const hasWideRoom = useMediaQuery(ROOM_FOR_THREE, { noSsr: true });
  const isDocked = isShared ? hasWideRoom : hasRoom;
  return useMemo(() => {
    const close = () => setOpen(undefined);
    return {
      open,
      isDocked,
      show: (id) => {
        setOpen(id);
        // It is asked for again: the keys go where they went at first.
        if (open === id) enterPanel();
      },
      toggle: (id) => setOpen(open === id ? undefined : id),
      close,
      giveWay: () => {
        if (!isDocked) close();
      },
      share: () => {
        setShared(true);
        if (!hasWideRoom) close();
        return () => setShared(false);
      },
    };
  }, [open, isDocked, hasWideRoom]);
}

function enterPanel(): void {
  const panel = document.getElementById('reader-panel');
  const field = panel?.querySelector<HTMLInputElement>('input[type="text"]');
  (field ?? panel)?.focus();
  field?.select();
}
