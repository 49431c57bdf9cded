import { createContext, useContext } from 'react';

/** Where players stand. Pages of books are documents of their own, into which the main page draws. */
export interface MediaPlace {
  page: Document;
  /** Takes tooltips and menus in place of the page's body: the player, while it fills the screen. */
  layer?: HTMLElement;
  /** A page that waits behind the shown one loads no media and takes no focus. */
  isShown: boolean;
  /** Over the window: which way the lines run on the page from which it was opened. */
  direction?: 'ltr' | 'rtl';
}

const MediaPlaceContext = createContext<MediaPlace | undefined>(undefined);

export const MediaPlaceProvider = MediaPlaceContext.Provider;

export function useMediaPlace(): MediaPlace {
  return useContext(MediaPlaceContext) ?? { page: document, isShown: true };
}
