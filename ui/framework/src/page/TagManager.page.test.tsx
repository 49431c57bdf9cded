/*
 * Renders the tag manager with three settings for its script address and checks which script
 * elements and warnings result.
 */
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';

import { FrameworkConfig } from '../platform/environment/frameworkConfig.ts';
import { TagManager } from './TagManager.tsx';

test.each([
  {
    name: 'loads the container from the address of the settings',
    address: 'https://127.0.0.1:9/tags.js',
    scripts: ['https://127.0.0.1:9/tags.js?id=GTM-A&gtm_auth=b&gtm_preview=env-2&gtm_cookies_win=x'],
  },
  {
    name: 'loads nothing over an open connection, and says so',
    address: 'http://127.0.0.1:9/tags.js',
    scripts: [],
    warnings: 1,
  },
  { name: 'loads nothing without an address', address: undefined, scripts: [] },
])('$name', async ({ address, scripts, warnings = 0 }) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  // Without an address the setting is left out altogether.
  FrameworkConfig.choose('stg', { base: address ? { TAG_MANAGER_SCRIPT: address } : {} });
  const found = () => [...document.querySelectorAll<HTMLScriptElement>('script[src*="tags.js"]')];

  await render(<TagManager gtmArgs={{ gtmId: 'GTM-A', auth: 'b', preview: 'env-2' }} delayedGTM />);
  // Idle callbacks run in the order of their request, so the component's own, requested during
  // render, has run by the time this one resolves.
  await new Promise((resolve) => requestIdleCallback(resolve));
  expect(found().map(({ src }) => src)).toEqual(scripts);
  expect(warn).toHaveBeenCalledTimes(warnings);
  // The script element and dataLayer belong to the document and window, not to the component. A
  // script left behind would also keep the same address from being loaded again.
  for (const script of found()) script.remove();
  delete window.dataLayer;
});
