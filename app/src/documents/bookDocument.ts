interface Facts {
  /** The host of the application, whose frames show books. */
  host: string;
  /** The application, as it presents itself to books. */
  name: string;
  version: string;
  /** The books' own scheme, and where the application's host answers for it. */
  scheme: string;
  route: string;
}

/** Gives the documents of books, wherever they run, what they expect of the application. */
export function run({ host, name, version, scheme, route }: Facts): void {
  const { hostname, protocol } = new URL(document.baseURI);
  const isOnOwnHost = hostname.startsWith('book-') && hostname.endsWith('.localhost');
  const isInReader = window !== top && hostname === host;
  if (!isOnOwnHost && !isInReader) return;

  const features: Record<string, boolean> = {
    'dom-manipulation': true,
    'layout-changes': true,
    'touch-events': 'ontouchstart' in window,
    'mouse-events': true,
    'keyboard-events': true,
    'spine-scripting': true,
  };
  const hasFeature = (feature: string) => (Object.hasOwn(features, feature) ? features[feature] : undefined);
  Object.defineProperty(navigator, 'epubReadingSystem', {
    enumerable: true,
    value: Object.freeze({ name, version, hasFeature }),
  });

  // By the books' own scheme the browser loads plain pictures and styles, and nothing else.
  const root = `${protocol}//${hostname}${isOnOwnHost ? '/' : route}`;
  const toPage = (address: string) =>
    address.startsWith(scheme) ? root + address.slice(scheme.length) : address;
  window.fetch = new Proxy(window.fetch, {
    apply: (load, self, [target, options]: Parameters<typeof fetch>) => {
      const isRequest = target instanceof Request;
      const address = toPage(isRequest ? target.url : String(target));
      const wanted = !isRequest ? address : address === target.url ? target : new Request(address, target);
      return Reflect.apply(load, self, [wanted, options]);
    },
  });
  window.XMLHttpRequest = class extends XMLHttpRequest {
    override open(method: string, address: string | URL, ...rest: unknown[]): void {
      super.open(method, toPage(String(address)), ...(rest as []));
    }
  };

  if (isOnOwnHost) {
    // A frame may not lead to a letter; a window that a click asks for does.
    const openLetter = ({ target }: Event) => {
      const link = (target as Partial<Element> | null)?.closest?.<HTMLAnchorElement>('a[href^="mailto:" i]');
      if (link) link.target = '_blank';
    };
    window.addEventListener('click', openLetter, true);
    // The reader, which can't reach into this document, sends it the colours of its theme.
    const theme = new CSSStyleSheet();
    document.adoptedStyleSheets.push(theme);
    window.addEventListener('message', (event: MessageEvent<{ pageTheme?: unknown } | null>) => {
      const rules = event.data?.pageTheme;
      if (event.source !== parent || new URL(event.origin).hostname !== host || typeof rules !== 'string')
        return;
      event.stopImmediatePropagation();
      theme.replaceSync(rules);
      parent.postMessage({ hasTheme: true }, event.origin);
    });
    // Asked for at once: a page of which some part never comes is never loaded. Frames in pages take no theme.
    if (window !== top && parent === top) parent.postMessage({ awaitsTheme: true }, `${protocol}//${host}`);
  }

  const attributes = ['src', 'href', 'data', 'poster'];
  const marked = attributes.map((attribute) => `[${attribute}^="${scheme}"]`).join();
  const loadsByItself = 'img:not([crossorigin]), script:not([crossorigin]), link:not([crossorigin]), image';
  const mend = (element: Element) => {
    if (element.matches(loadsByItself)) return;
    for (const attribute of attributes) {
      const address = element.getAttribute(attribute);
      if (address?.startsWith(scheme)) element.setAttribute(attribute, toPage(address));
    }
  };
  new MutationObserver((changes) => {
    for (const { target, addedNodes } of changes) {
      for (const node of [target, ...addedNodes]) {
        if (!(node instanceof Element)) continue;
        mend(node);
        if (node !== target) for (const element of node.querySelectorAll(marked)) mend(element);
      }
    }
  }).observe(document, { subtree: true, childList: true, attributes: true, attributeFilter: attributes });
}
