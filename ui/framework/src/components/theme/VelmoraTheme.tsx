import { CacheProvider } from '@emotion/react';
import CssBaseline from '@mui/material/CssBaseline';
import { ThemeProvider } from '@mui/material/styles';
import { LucideProvider } from 'lucide-react';
import type { ReactNode } from 'react';

import { styleCaches } from './styleCaches.ts';
import { getTheme } from './theme.ts';
import type { Direction } from './theme.ts';

/** Sizes of screen icons, in rem so that they grow with the text; `medium` goes without saying. */
export const iconSizes = { small: '1rem', medium: '1.25rem', large: '1.75rem' } as const;

interface VelmoraThemeProps {
  /** Follows the language; the page's `dir` attribute is the page's to set. */
  direction?: Direction;
  /** Holds this page to one scheme, whatever the user chose for the application. */
  colorScheme?: 'light' | 'dark';
  children: ReactNode;
}

/**
 * Stands around everything a page shows. The colour scheme follows the system until
 * `useColorScheme` of `@mui/material/styles` sets one. The page's entry imports
 * `@velmora/framework/styles` beside it, for fonts and style sheets.
 */
export function VelmoraTheme({ direction = 'ltr', colorScheme, children }: VelmoraThemeProps) {
  return (
    <CacheProvider value={styleCaches[direction]}>
      <ThemeProvider
        key={colorScheme}
        theme={getTheme(direction)}
        modeStorageKey="velmora-color-mode"
        disableTransitionOnChange
        {...(colorScheme && { defaultMode: colorScheme, storageManager: null })}
      >
        <CssBaseline enableColorScheme />
        <LucideProvider size={iconSizes.medium} strokeWidth={1.75}>
          {children}
        </LucideProvider>
      </ThemeProvider>
    </CacheProvider>
  );
}
