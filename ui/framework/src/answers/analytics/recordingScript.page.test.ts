import { expect, test } from 'vitest';

import { env } from '../../platform/environment/env.ts';
import { CommonUtils } from '../commonUtils.ts';

test('the recording loader queues calls, and its settings stay data', () => {
  const organization = '"</script><script>window.broken = true</script>';
  const recording = { host: 'recording.example', script: 'recording.example/loader.js', organization };
  Object.assign(env, { SESSION_RECORDING: recording });
  const text = CommonUtils.getFullStoryScript();
  expect(text).not.toContain('</script');

  const frame = document.createElement('iframe');
  document.body.append(frame);
  frame.contentDocument!.write(`<script>${text}</script>`);
  const framed = frame.contentWindow as unknown as {
    FS: { (...call: unknown[]): void; q: IArguments[]; settings: object };
    broken?: boolean;
  };
  framed.FS('event', 1);
  expect([...framed.FS.q[0]!]).toEqual(['event', 1]);
  expect(framed.FS.settings).toMatchObject({ organization, namespace: 'FS' });
  expect(framed.broken).toBeUndefined();
  expect(frame.contentDocument!.querySelector('script')?.src).toBe('https://recording.example/loader.js');
  frame.remove();

  Object.assign(env, { SESSION_RECORDING: undefined });
  expect(CommonUtils.getFullStoryScript()).toBe('');
});
