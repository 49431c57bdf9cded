/*
 * Adds the tag manager's script to the page from an effect and draws nothing itself. The effect
 * loads at once or in idle time; the loader asks the host for the settings, builds the address and
 * appends the script. A failure on the way ends as a logged warning.
 */
import { useEffect } from 'react';

import { Framework } from '../facade/index.ts';
import { getHost } from '../host/index.ts';

export interface TagManagerArguments {
  gtmId: string;
  /** Authorisation of the container's environment, and that environment's name. */
  auth: string;
  preview: string;
}

interface TagManagerProps {
  gtmArgs: TagManagerArguments;
  /** Load the container only when the page has nothing else to do. */
  delayedGTM: boolean;
}

/** Loads the page's tag-manager container, when the deployment names the script's address. */
export function TagManager({ gtmArgs: { gtmId, auth, preview }, delayedGTM }: TagManagerProps) {
  useEffect(() => {
    const load = () => {
      loadContainer({ gtmId, auth, preview }).catch((error: unknown) =>
        Framework.getLogger('TagManager').warn('The tag manager was not loaded:', error),
      );
    };
    if (!delayedGTM) return load();
    const task = requestIdleCallback(load);
    // Cancels only a load that has not begun; one under way runs on.
    return () => cancelIdleCallback(task);
  }, [gtmId, auth, preview, delayedGTM]);
  return null;
}

async function loadContainer({ gtmId, auth, preview }: TagManagerArguments): Promise<void> {
  const { framework } = await getHost().request('get-settings', undefined);
  const address = framework.base?.TAG_MANAGER_SCRIPT;
  if (typeof address !== 'string') return;
  const source = new URL(address);
  if (source.protocol !== 'https:') throw new Error(`The script must have an https address: ${address}`);
  // Replaces any query that the configured address already had.
  source.search = new URLSearchParams({
    id: gtmId,
    gtm_auth: auth,
    gtm_preview: preview,
    gtm_cookies_win: 'x',
  }).toString();
  // No await lies between this check and the append, so two overlapping loads cannot both add the
  // same address.
  if (document.querySelector(`script[src="${source.href}"]`)) return;

  window.dataLayer ??= [];
  // Queued before the script is added, so that the container finds its start entry when it runs.
  window.dataLayer.push({ 'gtm.start': Date.now(), event: 'gtm.js' });
  document.head.append(Object.assign(document.createElement('script'), { async: true, src: source.href }));
}
