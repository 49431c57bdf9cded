import type { DeploymentSettings } from '@velmora/contract';
import { expect, test, vi } from 'vitest';

import type { MainProcess } from '../../platform/connection/mainProcess.ts';
import { installMainProcess } from '../../platform/connection/mainProcess.ts';
import { loadMathEngine } from './mathEngine.ts';
import { MathUtil } from './mathUtil.ts';

function installSettings(mathEngine: Record<string, string>) {
  const settings = { framework: { mathEngine } } as unknown as DeploymentSettings;
  installMainProcess({ request: async () => settings } as unknown as MainProcess);
}

const engineScripts = () => document.head.querySelectorAll('script[integrity]');

test('loads again after a failure, refuses a changed file, and replaces an older engine', async () => {
  vi.spyOn(console, 'debug').mockImplementation(() => undefined);
  const report = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const text = document.createElement('p');
  text.textContent = '\\(x\\)';
  document.body.append(text);

  installSettings({ address: '/math-engine/nothing.js' });
  await expect(loadMathEngine()).rejects.toThrow('/math-engine/nothing.js');
  installSettings({ address: '/math-engine/input/tex.js' });
  await MathUtil.processMath(text);
  expect(text.innerHTML).toBe('\\(x\\)');
  expect(report).toHaveBeenCalledOnce();
  expect(engineScripts()).toHaveLength(0);

  installSettings({});
  const addPart = vi.spyOn(document.head, 'appendChild').mockImplementation((part) => {
    setTimeout(() => part.dispatchEvent(new Event('error')));
    return part;
  });
  await expect(loadMathEngine()).rejects.toThrow("Can't load");
  addPart.mockRestore();
  for (const script of engineScripts()) script.remove();

  window.MathJax = { version: '2.7.0', Hub: {} };
  await Promise.all([MathUtil.loadMathJax(), MathUtil.processMath(text)]);
  expect(engineScripts()).toHaveLength(1);
  expect(window.MathJax).toMatchObject({ version: '3.2.2' });
  expect(text.querySelector('mjx-container')).not.toBeNull();
});
