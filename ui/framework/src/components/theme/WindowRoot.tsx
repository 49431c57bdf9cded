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
 * Outside of frames it changes nothing, unless a container is named. Events bubble on to the components in the frame, whose elements hold none of
 * their targets.
 */
export function WindowRoot({ children, container }: { children: ReactNode; container?: HTMLElement }) {
  const direction = useContext(WindowDirection);
  if (!direction) return container ? createPortal(children, container) : children;
  return createPortal(
    <WindowDirection value={undefined}>
      <CacheProvider value={styleCaches[direction]}>
        <ThemeProvider theme={getTheme(direction)}>{children}</ThemeProvider>
      </CacheProvider>
    </WindowDirection>,
    container ?? document.body,
  );
}
