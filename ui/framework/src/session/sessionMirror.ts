declare global {
  interface Window {
    /** Set by pages that keep their session to themselves. */
    isOrielSessionUsageNotPossible?: boolean;
  }
  interface BarProp {
    readonly orielToken?: string | null;
    readonly orielUserId?: string;
  }
}

/** Embedded content reads the user's token and id on the page's toolbar object. */
export function createSessionMirror(): void {
  const session = window.orielSession;
  if (!window.toolbar || !session || window.isOrielSessionUsageNotPossible) return;
  Object.defineProperties(window.toolbar, {
    orielToken: { configurable: true, get: getTokenAtOnce },
    orielUserId: { configurable: true, get: () => window.orielSession?.userId() },
  });
}

/** Null when the session object has to ask the service first. */
function getTokenAtOnce(): string | null {
  let current: string | null = null;
  window.orielSession?.getToken((_error, token) => {
    current = token ?? null;
  });
  return current;
}
