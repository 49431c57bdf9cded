import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { JobMatchEventQueue, sendEventUserSeesJobMatch } from './widgetQueues.ts';

const actions = (records: unknown[]) => records.map((one) => (one as { event_label?: string }).event_label);

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('holds reports back until the tag manager has begun, then sends them in their order', () => {
  const dataLayer: unknown[] = [1, 2, 3];
  vi.stubGlobal('dataLayer', dataLayer);
  const queue = new JobMatchEventQueue();
  const host = vi.fn();
  queue.updateAdditionalTrackingEngines(host);
  queue.sendEventSelectJobMatch('first', null);
  queue.updateEventGlobalData({ user_signed_in: 'false', event_label: 'never' });
  queue.sendEventSelectJobMatch('second', null);
  vi.advanceTimersByTime(2000);
  expect(dataLayer).toHaveLength(3);

  dataLayer.push(4);
  vi.advanceTimersByTime(500);
  queue.sendEventSelectJobMatch('third', null);
  expect(actions(dataLayer.slice(4))).toEqual(['first', 'second', 'third']);
  expect(dataLayer.slice(4)).toMatchObject([{ user_signed_in: 'true' }, { user_signed_in: 'false' }, {}]);
  expect(host).toHaveBeenCalledTimes(3);
  expect(vi.getTimerCount()).toBe(0);
});

test('without a data layer it says so, and still tells the host', () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  const queue = new JobMatchEventQueue();
  const host = vi.fn();
  queue.updateAdditionalTrackingEngines(host);
  queue.sendEventSelectJobMatch('Click', '1');
  vi.advanceTimersByTime(500);
  sendEventUserSeesJobMatch(false, 'home');
  expect(log.mock.calls.map(([text]) => text)).toEqual(['No data layer', 'No data layer']);
  expect(host).toHaveBeenCalledOnce();
});
