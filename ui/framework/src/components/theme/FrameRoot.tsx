import createCache from '@emotion/cache';
import { CacheProvider } from '@emotion/react';
import { createTheme, ThemeProvider, useTheme } from '@mui/material/styles';
import { type ReactNode, useMemo } from 'react';
import { createPortal } from 'react-dom';

import { getTheme } from './theme.ts';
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
    return {
      cache: createCache({ key: 'frame', container: page.head ?? page.body }),
      theme: createTheme(getTheme('ltr'), { components: { MuiModal: inFrame, MuiPopper: inFrame } }),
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
