import { expect, test, vi } from 'vitest';

import { BaseService } from './baseService.ts';
import { eventBus } from './eventBus.ts';

declare global {
  interface BusTopics {
    'half wanted': [number: number];
    'half found': [half: number];
  }
}

class Halves extends BaseService<'half wanted', 'half found', number> {
  readonly handleError = vi.fn();

  async handleEvent(_topic: string, { data }: { data: number }): Promise<number> {
    if (data === 0) throw new Error('no answer');
    return data / 2;
  }

  handleResponse(half: number): void {
    if (!Number.isInteger(half)) throw new Error('unusable answer');
    eventBus.publish(this.resultTopic, half);
  }
}

test('answers a request, and records every failure on the way', async () => {
  const results = vi.fn();
  eventBus.on('half found', results);
  const service = new Halves('half wanted', 'half found');
  for (const request of [4, 0, 3]) eventBus.publish('half wanted', request);
  await vi.waitFor(() => expect(service.handleError).toHaveBeenCalledTimes(2));
  expect(results.mock.calls).toEqual([[2]]);
  expect(service.handleError.mock.calls).toEqual([[new Error('no answer')], [new Error('unusable answer')]]);
});
