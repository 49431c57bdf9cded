import { useContext, useEffect, useLayoutEffect } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';

import { AnalyticsManager } from './analyticsManager.ts';
import { AnalyticsProvider } from './AnalyticsProvider.tsx';
import { receiveFrameEntries } from './dataLayer.ts';
import { EventContext, EventProvider } from './EventProvider.tsx';

afterEach(() => {
  delete window.dataLayer;
});

function Reporter() {
  const context = useContext(EventContext);
  // The context value changes only with the dispatcher or `onEvent`, so the rerender below does
  // not make this report again.
  useEffect(() => context?.eventManager.dispatch({ category: 'Reader' }), [context]);
  return null;
}

test('serves components below it and code outside with the same dispatcher', async () => {
  const onEvent = vi.fn();
  const entries: Record<string, unknown>[] = [];
  window.dataLayer = entries;
  const screen = await render(
    <EventProvider onEvent={onEvent} product="Kestro" productId="p1">
      <Reporter />
    </EventProvider>,
  );
  const manager = EventProvider.getEventManager();
  // The id set here outlasts the rerender, because the `productId` property stays 'p1' and its
  // effect does not run again. The changed `product` does get through, hence 'Zintra' with 'p2'.
  manager.setProductId('p2');
  await screen.rerender(
    <EventProvider onEvent={onEvent} product="Zintra" productId="p1">
      <Reporter />
    </EventProvider>,
  );
  manager.dispatch({ category: 'Utilities' });
  expect(onEvent).toHaveBeenCalledTimes(2);
  expect(entries.map(({ category, productId }) => [category, productId])).toEqual([
    ['Reader - Kestro', 'p1'],
    ['Utilities - Zintra', 'p2'],
  ]);

  await screen.unmount();
  EventProvider.getEventManager().dispatch({ category: 'Later' });
  expect(onEvent).toHaveBeenCalledTimes(2);
});

test('hears what its children report while they first appear', async () => {
  const onEvent = vi.fn();
  function Early() {
    // A child's layout effect runs before its parent's. The event is heard only because the
    // provider keeps its context in a sibling placed ahead of the children.
    useLayoutEffect(() => EventProvider.getEventManager().dispatch({ category: 'Early' }), []);
    return null;
  }
  await render(
    <EventProvider onEvent={onEvent}>
      <Early />
    </EventProvider>,
  );
  expect(onEvent).toHaveBeenCalledExactlyOnceWith({ category: 'Early' });
});

test('gives the shared dispatcher its context', async () => {
  const onEvent = vi.fn();
  const entries: Record<string, unknown>[] = [];
  window.dataLayer = entries;
  await render(
    <AnalyticsProvider onEvent={onEvent} disableAnalytics>
      <p>page</p>
    </AnalyticsProvider>,
  );
  AnalyticsManager.dispatch({ category: 'Reader' });
  expect(onEvent).toHaveBeenCalledOnce();
  // Disabling analytics stops the entries but not the callback.
  expect(entries).toEqual([]);
});

test('takes over the entries of its frames, and no other message', async () => {
  const entries: Record<string, unknown>[] = [];
  window.dataLayer = entries;
  const stop = receiveFrameEntries();
  const frame = document.createElement('iframe');
  document.body.append(frame);
  const entry = { label: 'a', category: 'Frame ', productId: undefined, appVersion: undefined, event: 'E' };
  const post = (poster: Window, message: unknown) => {
    // Run inside the poster, so that the message has it as its source.
    Object.assign(poster, { message });
    (poster as Window & typeof globalThis).eval(
      `(window.name === 'self' ? window : parent).postMessage(message, '${window.location.origin}')`,
    );
  };
  post(frame.contentWindow!, { event: 'resize', height: 3 });
  const name = window.name;
  // The name steers the evaluated script to post from this window to itself. The entry is well
  // formed, so only its source can rule it out.
  window.name = 'self';
  post(window, { ...entry, category: 'Own ' });
  window.name = name;
  post(frame.contentWindow!, entry);
  // The two unwanted messages were posted earlier, so they would have been received before this
  // entry and would show up in the list.
  await expect.poll(() => entries.length).toBe(1);
  expect(entries).toEqual([entry]);
  stop();
  frame.remove();
});
