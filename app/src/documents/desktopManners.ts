interface Facts {
  /** The origin of the application's own pages. */
  origin: string;
  /** The application's keys. */
  accelerators: string[];
  /** Is told of them, and of keys that the window is to hear, as JSON. */
  binding: string;
  /** Keys with which the browser would do something of its own. */
  browserKeys: string[];
}

/**
 * Makes a browser's window that of an application: its own keys and menus stay away, and a whole window of
 * buttons can't be selected. Text fields keep everything; the texts of books and of other sites can be copied.
 */
export function run({ origin, accelerators, binding, browserKeys }: Facts): void {
  const TEXT_FIELDS =
    'input:not([type=range], [type=radio], [type=checkbox], [type=button]), textarea, [contenteditable]';
  const isWindow = window === top && location.origin === origin;
  /** Whether the page around it, however far out, is ours. */
  const isInWindow = [...location.ancestorOrigins].at(-1) === origin;
  const capture = { capture: true };

  addEventListener(
    'keydown',
    (event) => {
      // Embedded pages could close the window with keys that nobody has pressed.
      if (!event.isTrusted) return;
      const name = nameKeys(event);
      const isOurs = accelerators.includes(name);
      // On macOS some keys of the browser move the caret within a line.
      const isCaretKey = event.metaKey && event.key.startsWith('Arrow') && isTextField(event);
      if (isOurs || (browserKeys.includes(name) && !isCaretKey)) event.preventDefault();
      if (isOurs) tell(name);
    },
    capture,
  );
  if (location.origin !== origin && isInWindow) addEventListener('keydown', passOn);
  if (location.ancestorOrigins[0] === origin) addEventListener('load', tellFailure);
  addEventListener(
    'contextmenu',
    (event) => {
      const isText = isTextField(event) || (!isWindow && getSelection()?.type === 'Range');
      if (!isText) event.preventDefault();
    },
    capture,
  );
  // With Ctrl the wheel would enlarge the whole window, and the key that undoes it is one of the browser's.
  addEventListener('wheel', (event) => event.ctrlKey && event.preventDefault(), {
    capture: true,
    passive: false,
  });
  // The further buttons of a mouse lead back and forth among the pages that were seen.
  addEventListener('mouseup', (event) => event.button > 2 && event.preventDefault(), capture);
  if (isWindow) {
    // A change of the network cuts short what is on its way from this machine, too: the page would stay empty.
    const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
    const returnOnce = ({ target }: Event) => {
      if (target instanceof HTMLScriptElement && target.type === 'module') location.reload();
    };
    if (visit?.type !== 'reload') addEventListener('error', returnOnce, capture);
    addEventListener(
      'selectstart',
      (event) => {
        const isEverything = [document, document.body, document.documentElement].includes(
          event.target as Document,
        );
        if (isEverything) event.preventDefault();
      },
      capture,
    );
  }

  /** The window around a document of another site can't hear it: not Escape, and none of its shortcuts. */
  function passOn(event: KeyboardEvent): void {
    const { key, ctrlKey, metaKey, shiftKey, altKey } = event;
    const isCommand = (ctrlKey || metaKey) && key.length === 1;
    const isShortcut = (isCommand || /^F\d/.test(key)) && !isTextField(event);
    const isWanted = isShortcut || (key === 'Escape' && !event.defaultPrevented);
    if (!event.isTrusted || !isWanted || altKey || accelerators.includes(nameKeys(event))) return;
    tell(JSON.stringify({ key, ctrlKey, metaKey, shiftKey }));
  }

  /** Our page can't see for itself that a frame shows the browser's own words, or a refusal made for programs. */
  function tellFailure(): void {
    const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
    const isRefused = visit && visit.responseStatus >= 400 && !document.contentType.includes('html');
    if (location.protocol !== 'chrome-error:' && !isRefused) return;
    parent.postMessage({ failedAddress: visit?.name }, origin);
  }

  function tell(text: string): void {
    (globalThis as unknown as Record<string, (text: string) => void>)[binding]?.(text);
  }

  function nameKeys(event: KeyboardEvent): string {
    // With Alt, and in other scripts than the Latin, a key gives no Latin letter: then its place counts.
    const letter = /^[a-z]$/i.test(event.key) ? event.key : /^Key(.)$/.exec(event.code)?.[1];
    return [
      event.ctrlKey && 'Ctrl',
      event.metaKey && 'Command',
      event.altKey && 'Alt',
      event.shiftKey && 'Shift',
      letter?.toLowerCase() ?? event.key.toUpperCase(),
    ]
      .filter(Boolean)
      .join('+');
  }

  function isTextField(event: Event): boolean {
    const [target] = event.composedPath();
    return target instanceof Element && target.closest(TEXT_FIELDS) !== null;
  }
}
