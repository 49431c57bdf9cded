import { CacheProvider } from '@emotion/react';
import { ThemeProvider } from '@mui/material/styles';
import { createContext, type ReactNode, useContext } from 'react';
import { createPortal } from 'react-dom';

import { styleCaches } from './styleCaches.ts';
import { type Direction, getTheme } from './theme.ts';

/** Known where a `FrameRoot` draws into the page of a frame: the direction of the window around it. */
export const WindowDirection = createContext<Direction | undefined>(undefined);

/**
 * The way out of a `FrameRoot`: draws into the window again, so that dialogs cover the window and not the frame's page.
 * Outside of frames it changes nothing. Events bubble on to the components in the frame, whose elements hold none of
 * their targets.
 */
export function WindowRoot({ children }: { children: ReactNode }) {
  const direction = useContext(WindowDirection);
  if (!direction) return children;
  return createPortal(
    <WindowDirection value={undefined}>
      <CacheProvider value={styleCaches[direction]}>
        <ThemeProvider theme={getTheme(direction)}>{children}</ThemeProvider>
      </CacheProvider>
    </WindowDirection>,
    document.body,
  );
}
