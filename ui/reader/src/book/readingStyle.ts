import useMediaQuery from '@mui/material/useMediaQuery';
import { getObjectInStorage, keepObject } from '@velmora/framework/storage';
import { getStore } from '@velmora/framework/stores';
import type { ReaderThemeName } from '@velmora/framework/theme';
import { useLayoutEffect, useState } from 'react';

export type ReadingFont = 'book' | 'serif' | 'sans' | 'dyslexia';

/** How a user likes to read, whatever the book. */
export interface ReadingStyle {
  theme: ReaderThemeName;
  font: ReadingFont;
}

const NAME = 'readingStyle';

/** Until the user chooses a theme, pages are as dark as the system. */
export function useReadingStyle() {
  const [chosen, setChosen] = useState(readChoice);
  const isSystemDark = useMediaQuery('(prefers-color-scheme: dark)', { noSsr: true });
  const style: ReadingStyle = { theme: isSystemDark ? 'dark' : 'default', font: 'book', ...chosen };
  const change = (changed: Partial<ReadingStyle>) => {
    const choice = { ...chosen, ...changed };
    setChosen(choice);
    keepObject(NAME, { ...getObjectInStorage<object>(NAME), [userId()]: choice });
  };

  // The bars, menus and dialogs around the page have its colours.
  useLayoutEffect(() => {
    const { dataset } = document.body;
    dataset.colorScheme = style.theme === 'dark' ? 'dark' : 'light';
    if (style.theme === 'sepia') dataset.paper = 'sepia';
    return () => {
      delete dataset.colorScheme;
      delete dataset.paper;
    };
  }, [style.theme]);
  return [style, change] as const;
}

/** Several users of one machine each have a style of their own. */
function readChoice(): Partial<ReadingStyle> {
  return getObjectInStorage<Record<string, Partial<ReadingStyle>>>(NAME)?.[userId()] ?? {};
}

function userId(): string {
  return getStore('user')?.id ?? '';
}
