/*
 * Takes the math engine through failed loads and then a successful one, in one page and one test.
 * The order matters: the failures come first, and the last step shows that they do not prevent a
 * later load.
 */
import type { DeploymentSettings } from '@velmora/contract';
import { expect, test, vi } from 'vitest';

import { type Host, installHost } from '../../../host/index.ts';
import { MathUtil } from './mathUtil.ts';
import { loadMathEngine } from './mathEngine.ts';

/**
 * The host answers any request with these settings, so each call changes what the next load is
 * told.
 */
function installSettings(mathEngine: Record<string, string>) {
  const settings = { framework: { mathEngine } } as unknown as DeploymentSettings;
  installHost({ request: async () => settings } as unknown as Host);
}

const engineScripts = () => document.head.querySelectorAll('script[integrity]');

test('loads again after a failure, refuses a changed file, and replaces an older engine', async () => {
  const text = document.createElement('p');
  text.textContent = '\\(x\\)';
  document.body.append(text);

  installSettings({ address: '/math-engine/nothing.js' });
  await expect(loadMathEngine()).rejects.toThrow('/math-engine/nothing.js');
  installSettings({ address: '/math-engine/input/tex.js' });
  // This must resolve although no engine comes of it, and leave the formula as it was written.
  await MathUtil.processMath(text);
  expect(text.innerHTML).toBe('\\(x\\)');
  expect(engineScripts()).toHaveLength(0);

  installSettings({});
  // The script never enters the page; its error event is sent in a later task, when listeners
  // added after the append are in place too.
  const addPart = vi.spyOn(document.head, 'appendChild').mockImplementation((part) => {
    setTimeout(() => part.dispatchEvent(new Event('error')));
    return part;
  });
  await expect(loadMathEngine()).rejects.toThrow("Can't load");
  addPart.mockRestore();
  // Clears leftovers, so that the count of 1 below belongs to the last load alone.
  for (const script of engineScripts()) script.remove();

  window.MathJax = { version: '2.7.0', Hub: {} };
  // Two callers at the same time must share one script.
  await Promise.all([MathUtil.loadMathJax(), MathUtil.processMath(text)]);
  expect(engineScripts()).toHaveLength(1);
  expect(window.MathJax).toMatchObject({ version: '3.2.2' });
  expect(text.querySelector('mjx-container')).not.toBeNull();
});
