interface Facts {
  /** The origin of the application's pages, and the paths below which it has files of the user instead. */
  origin: string;
  fileRoutes: readonly string[];
  key: string;
}

/**
 * Gives the key to this process to the pages' connection module, which asks for it by an event as soon as it
 * is loaded, once. Nothing of it hangs on the window, where the frames of a book could find it, and a book's
 * page that takes the window for itself gets none.
 */
export function run({ origin, fileRoutes, key }: Facts): void {
  // The whole address counts: a page that a script made of its own text has our origin, too.
  if (window !== top || !location.href.startsWith(`${origin}/`)) return;
  if (fileRoutes.some((route) => location.pathname.startsWith(route))) return;
  addEventListener(
    'shell-connect',
    (event) => {
      event.stopImmediatePropagation();
      (event as CustomEvent<(given: string) => void>).detail(key);
    },
    { once: true, capture: true },
  );
}
