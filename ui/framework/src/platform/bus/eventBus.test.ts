import { expect, test, vi } from 'vitest';

import { EventBus } from './eventBus.ts';

interface Topics {
  topic: [text?: string];
  'other topic': [];
  'nobody listens': [];
}

test('delivers at once, in order, to everyone who had subscribed when the publish began', () => {
  const events = new EventBus<Topics>();
  const received: string[] = [];
  const late = () => received.push('late');
  const cancelFirst = events.on('topic', (text) => {
    received.push(`first ${text}`);
    cancelSecond();
    events.on('topic', late);
  });
  const cancelSecond = events.on('topic', () => received.push('second'));
  events.on('other topic', () => received.push('other'));

  events.publish('topic', 'a');
  expect(received).toEqual(['first a', 'second']);
  cancelFirst();
  events.publish('topic', 'b');
  expect(received).toEqual(['first a', 'second', 'late']);
  events.publish('nobody listens');
});

test('cancels one subscription of a handler and keeps its other one', () => {
  const events = new EventBus<Topics>();
  const handler = vi.fn();
  const cancel = events.on('topic', handler);
  events.on('topic', handler);
  cancel();
  cancel();
  events.publish('topic');
  expect(handler).toHaveBeenCalledTimes(1);
});

test('goes on after a handler that fails, and reports it', () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {});
  const events = new EventBus<Topics>();
  const next = vi.fn();
  events.on('topic', () => {
    throw new Error('broken');
  });
  events.on('topic', next);
  events.publish('topic');
  expect(next).toHaveBeenCalled();
  expect(report).toHaveBeenCalledWith('EventBus :::', expect.any(String), new Error('broken'));
});
