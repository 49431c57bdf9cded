import { useEffect, useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';

import { createWidgetRegistration, WidgetRegistry } from './widgetRegistry.ts';

beforeEach(() => WidgetRegistry.unRegisterWidget());

function Medium({ name }: { name: string }) {
  const [isPlaying, setPlaying] = useState(false);
  const [registration] = useState(() => createWidgetRegistration(() => setPlaying(false)));
  useEffect(() => () => registration.release(), [registration]);
  const toggle = () => {
    if (isPlaying) registration.release();
    else registration.claim();
    setPlaying(!isPlaying);
  };
  return (
    <button onClick={toggle}>
      {name} {isPlaying ? 'plays' : 'rests'}
    </button>
  );
}

test('lets one medium play at a time, whatever the idle ones do', async () => {
  const media = (names: string[]) => names.map((name) => <Medium key={name} name={name} />);
  const screen = await render(media(['Audio', 'Video', 'Song']));
  await screen.getByText('Audio').click();
  await screen.getByText('Video').click();
  await expect.element(screen.getByText('Audio')).toHaveTextContent('Audio rests');
  await expect.element(screen.getByText('Video')).toHaveTextContent('Video plays');

  await screen.rerender(media(['Video', 'Song']));
  await expect.element(screen.getByText('Video')).toHaveTextContent('Video plays');
  await screen.getByText('Song').click();
  await expect.element(screen.getByText('Video')).toHaveTextContent('Video rests');

  await screen.rerender(media(['Video']));
  expect(WidgetRegistry.activeWidget).toEqual({});
});

test('stops the active widget once, also when it registers anew or nobody follows', () => {
  const stop = vi.fn();
  WidgetRegistry.registerWidget(stop);
  WidgetRegistry.registerWidget(stop);
  expect(stop).toHaveBeenCalledTimes(1);
  expect(WidgetRegistry.activeWidget.cbk).toBe(stop);
  WidgetRegistry.registerWidget();
  expect(stop).toHaveBeenCalledTimes(2);
  expect(WidgetRegistry.activeWidget).toEqual({});
  WidgetRegistry.checkForActiveWidget();
  expect(stop).toHaveBeenCalledTimes(2);
});

test('lets others play after a widget that failed to stop', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const error = new Error('gone');
  WidgetRegistry.registerWidget(() => {
    throw error;
  });
  const stop = () => {};
  WidgetRegistry.registerWidget(stop);
  expect(WidgetRegistry.activeWidget.cbk).toBe(stop);
  expect(log).toHaveBeenCalledExactlyOnceWith('A medium did not stop:', error);
  log.mockRestore();
});
