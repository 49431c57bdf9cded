import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';

import { loadSampleEnvironment } from '../../../../../tests/support/sampleEnvironment.ts';
import { VideoPlayerSmartLinkWrapper } from './VideoPlayerSmartLinkWrapper.tsx';

const LINK = 'https://media.velmora.example/assets/_frames.true/ABC?clip=3';

beforeAll(() => loadSampleEnvironment());
afterEach(() => vi.restoreAllMocks());

const drawProperties = (props: object) => <output>{JSON.stringify(props)}</output>;

test.each([
  {
    name: 'a link on the media server',
    props: { FromTolsk: true, data: { src: LINK } },
    asked: '/assets/_pmd.true/ABC',
    found: { data: { src: 'a.mp4', anonymous: true }, clipID: '3', enableFrameNavigation: true },
  },
  {
    name: 'a link on the package service',
    props: { FromTolsk: 'true', data: { src: LINK } },
    asked: '/ExtractVideo',
    found: { data: { src: 'a.mp4', anonymous: true }, clipID: '3', enableFrameNavigation: true },
  },
  {
    name: 'a reference id, for a given item',
    props: { referenceIdFromGaddo: 'X', data: { title: 'Cells' } },
    asked: '/assets/_pmd.true/X',
    found: { data: { title: 'Cells', src: 'a.mp4' } },
  },
])('finds $name', async ({ props, asked, found }) => {
  let send: (response: Response) => void = () => {};
  const request = vi.spyOn(globalThis, 'fetch').mockReturnValue(
    new Promise((resolve) => {
      send = resolve;
    }),
  );
  const { data: _, ...kept } = props;
  const screen = await render(
    <VideoPlayerSmartLinkWrapper {...props} skin="QOR">
      {drawProperties}
    </VideoPlayerSmartLinkWrapper>,
  );
  const shown = () => JSON.parse(screen.getByRole('status').element().textContent) as object;
  expect(shown()).toEqual({ ...kept, skin: 'QOR' });
  expect(request.mock.calls[0]?.[0]).toContain(asked);

  send(new Response('{"src":"a.mp4"}'));
  await expect.poll(shown).toEqual({ ...kept, ...found, skin: 'QOR' });
  expect(request).toHaveBeenCalledOnce();
});

test('goes on without a medium that is not found, and says so', async () => {
  const onError = vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('null'));
  const screen = await render(
    <VideoPlayerSmartLinkWrapper FromTolsk data={{ src: LINK }}>
      {drawProperties}
    </VideoPlayerSmartLinkWrapper>,
  );
  await expect.poll(() => onError.mock.calls).toEqual([['The medium was not found:', LINK]]);
  expect(screen.getByRole('status').element().textContent).toBe('{"FromTolsk":true}');
});
