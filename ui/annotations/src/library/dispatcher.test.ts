import { afterEach, expect, test, vi } from 'vitest';

import { Dispatcher } from './dispatcher.ts';

afterEach(() => vi.restoreAllMocks());

function createWindow(members: object = {}) {
  const sent: [string, string][] = [];
  const parent = { postMessage: (text: string, origin: string) => sent.push([text, origin]) };
  const view = { parent, location: { origin: 'http://reader.localhost' }, ...members };
  return { view: view as unknown as Window, sent };
}

test('posts numbered messages to the reader of the same origin', () => {
  const { view, sent } = createWindow();
  const dispatcher = new Dispatcher(view);
  dispatcher.send('init', {});
  dispatcher.send('scrollToContentPrintPage');
  const [[first, origin], [second]] = sent as [[string, string], [string, string]];
  const sender = 'HalvarMirratFrame';
  expect(origin).toBe('http://reader.localhost');
  expect(JSON.parse(first)).toEqual({ id: 1, sender, type: 'init', time: expect.any(Number), data: {} });
  expect(Object.keys(JSON.parse(second) as object)).toEqual(['id', 'sender', 'type', 'time']);
});

test.each([
  { name: 'an app’s bridge', members: { VazovidovJsInterface: {} }, platform: 'Android' },
  { name: 'a bridge that is missing', members: { webkit: { messageHandlers: {} } }, platform: 'iOS' },
])('goes on counting when $name takes no message', ({ members, platform }) => {
  const report = vi.spyOn(console, 'error').mockReturnValue();
  const { view, sent } = createWindow(members);
  const dispatcher = new Dispatcher(view);
  dispatcher.send('init', {});
  expect(dispatcher.getPlatform()).toBe(platform);
  expect(dispatcher.lastId).toBe(1);
  expect(sent).toEqual([]);
  expect(report).toHaveBeenCalledWith('error sending message to native.', expect.any(Error));
});

test('hands the reader’s messages to their subscribers, and keeps the learning context', () => {
  const Halvar = { context: {} };
  const dispatcher = new Dispatcher(createWindow({ vazovidov: { Halvar } }).view);
  const context = { features: { theme: () => 'dark' } };
  const receive = vi.fn();
  const cancel = dispatcher.on('context', receive);
  dispatcher.receive({ type: 'context', data: context });
  cancel();
  dispatcher.receive({ type: 'context', data: context });
  expect(receive.mock.calls).toEqual([[{ type: 'context', data: context }]]);
  expect(Halvar.context).toBe(context);
});
