import { useEffect } from 'react';

import { FrameworkConfig } from '../platform/environment/frameworkConfig.ts';
import { getLogger } from '../platform/logging/logger.ts';

interface TagManagerArguments {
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
    const load = () => loadContainer({ gtmId, auth, preview });
    if (!delayedGTM) return load();
    const task = requestIdleCallback(load);
    return () => cancelIdleCallback(task);
  }, [gtmId, auth, preview, delayedGTM]);
  return null;
}

function loadContainer({ gtmId, auth, preview }: TagManagerArguments): void {
  const address = FrameworkConfig.get('TAG_MANAGER_SCRIPT');
  if (!address) return;
  const source = new URL(address);
  if (source.protocol !== 'https:') {
    getLogger('TagManager').warn(`The script must have an https address: ${address}`);
    return;
  }
  source.search = new URLSearchParams({
    id: gtmId,
    gtm_auth: auth,
    gtm_preview: preview,
    gtm_cookies_win: 'x',
  }).toString();
  if (document.querySelector(`script[src="${source.href}"]`)) return;

  window.dataLayer ??= [];
  window.dataLayer.push({ 'gtm.start': Date.now(), event: 'gtm.js' });
  document.head.append(Object.assign(document.createElement('script'), { async: true, src: source.href }));
}
