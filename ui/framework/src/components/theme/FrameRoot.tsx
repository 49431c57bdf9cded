import createCache from '@emotion/cache';
import { CacheProvider } from '@emotion/react';
import { createTheme, ThemeProvider, useTheme } from '@mui/material/styles';
import { type ReactNode, useMemo } from 'react';
import { createPortal } from 'react-dom';

import { stylisPlugins } from './styleCaches.ts';
import { type Direction, getTheme } from './theme.ts';
import { WindowDirection } from './WindowRoot.tsx';

interface FrameRootProps {
  /** The element of the framed page in which the content is drawn. */
  place: Element;
  children: ReactNode;
}

/**
 * Draws into the page of a frame, with the theme, texts and contexts of the window. Dialogs and menus open in the
 * frame too; what is to cover the window stands in a `WindowRoot`. Events bubble on to the components around this one.
 */
export function FrameRoot({ place, children }: FrameRootProps) {
  const page = place.ownerDocument;
  const { direction } = useTheme();
  const { cache, theme } = useMemo(() => {
    const container = () => page.body;
    const inFrame = { defaultProps: { container } };
    // A book's lines may run the other way than the window's.
    const own = getComputedStyle(page.body).direction as Direction;
    return {
      cache: createCache({
        key: 'frame',
        container: page.head ?? page.body,
        stylisPlugins: stylisPlugins[own],
      }),
      theme: createTheme(getTheme(own), { components: { MuiModal: inFrame, MuiPopper: inFrame } }),
    };
  }, [page]);
  return createPortal(
    <CacheProvider value={cache}>
      <ThemeProvider
        theme={theme}
        documentNode={page}
        colorSchemeNode={page.documentElement}
        storageManager={null}
      >
        <WindowDirection value={direction}>{children}</WindowDirection>
      </ThemeProvider>
    </CacheProvider>,
    place,
  );
}
