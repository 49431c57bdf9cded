import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import { VantrelsEvents } from '../analytics/VantrelsEvents.ts';
import { VantrelsProvider } from '../provider/VantrelsProvider.tsx';
import { AssetActions } from './actions/AssetActions.tsx';
import { VantrelsVideoCard } from './card/VantrelsVideoCard.tsx';
import { VantrelsPracticeCard } from './practice/VantrelsPracticeCard.tsx';
import { SAMPLE_FILM, SAMPLE_QUESTION } from './sampleAssets.ts';

beforeAll(() => loadSampleEnvironment('http://service.example'));

interface Call {
  method: string;
  path: string;
  body?: unknown;
}

/** What the service was asked to keep. */
let kept: Call[];
let isRefusing: boolean;

beforeEach(() => {
  kept = [];
  isRefusing = false;
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.stubGlobal('fetch', async (address: string, { method = 'GET', body }: RequestInit = {}) => {
    const path = address.replace(/^.*\/v1/, '');
    if (path === '/users/u1') return Response.json({ name: 'Mira' });
    if (method === 'GET') return Response.json({ assets: {}, bookmarks: [] });
    kept.push({ method, path, ...(typeof body === 'string' && { body: JSON.parse(body) as unknown }) });
    if (isRefusing) return new Response('', { status: 500 });
    return Response.json({ success: true, userRank: 1, rank: 13 });
  });
});

const inChannel = (children: React.ReactNode) => (
  <VantrelsProvider channelId="physics" user={{ userId: 'u1', token: 't' }}>
    {children}
  </VantrelsProvider>
);

const hold = (event: { preventDefault: () => void }) => event.preventDefault();

test('an answer counts once the service has it, and is given once', async () => {
  isRefusing = true;
  await renderPage(
    inChannel(
      <VantrelsPracticeCard
        asset={SAMPLE_QUESTION}
        source="here"
        config={{ playMode: true }}
        onSeeAnswerClick={(_given, _address, event) => hold(event)}
      />,
    ),
  );
  const answer = page.getByRole('link', { name: 'View answer to the problem in Korvath: physics' });
  expect(answer.element()).toHaveAttribute('href', expect.stringContaining('CEP=here'));
  await page.getByRole('button', { name: 'B L' }).click();
  await page.getByRole('button', { name: 'A 2 L' }).click();
  await answer.click();
  const call = { method: 'PUT', path: '/user/courses/physics/assets/physics-strings-3/answer' };
  await expect.poll(() => kept).toEqual([{ ...call, body: { answerId: 'answer-1' } }]);
  await expect.poll(() => vi.mocked(console.warn).mock.calls).toHaveLength(1);

  isRefusing = false;
  await answer.click();
  await expect.element(page.getByText('Your answer')).toBeInTheDocument();
  await answer.click();
  expect(kept).toHaveLength(2);
});

test('marks change once the service has them; a vote that is given again is taken back', async () => {
  const events = new VantrelsEvents();
  const vote = vi.spyOn(events, 'sendEventVoteOnStudyAsset');
  const onRankChange = vi.fn<(answer: object) => void>();
  await renderPage(
    inChannel(
      <>
        {/* It asks for the user, as players do. */}
        <VantrelsVideoCard asset={SAMPLE_FILM} config={{ inlineVideoPlayer: true }} />
        <AssetActions asset={SAMPLE_FILM} events={events} onRankChange={onRankChange} />
      </>,
    ),
  );
  const up = page.getByRole('button', { name: '12 up votes for How a string finds its note' });
  const down = page.getByRole('button', { name: 'Down vote for How a string finds its note' });
  await expect.element(up).toBeEnabled();
  await up.click();
  await expect.element(up).toHaveAttribute('aria-pressed', 'true');
  expect(onRankChange).toHaveBeenCalledWith(expect.objectContaining({ rank: 13 }));
  await down.click();
  await expect.element(down).toHaveAttribute('aria-pressed', 'true');
  await down.click();
  await expect.element(down).toHaveAttribute('aria-pressed', 'false');
  expect(vote.mock.calls.map(([given, pressed]) => [given, pressed])).toEqual([
    [1, 1],
    [-1, -1],
    [0, -1],
  ]);

  isRefusing = true;
  const bookmark = page.getByRole('button', { name: 'Bookmark' });
  await bookmark.click();
  await expect.poll(() => kept.at(-1)?.path).toBe('/user/courses/physics/bookmarks/physics-strings-1');
  expect(bookmark.element()).toHaveAttribute('aria-pressed', 'false');
  await expect.element(page.getByRole('alert')).toBeVisible();
  isRefusing = false;
  await bookmark.click();
  await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
  await expect.element(page.getByText('Bookmarked', { exact: true })).toBeInTheDocument();
});

test('a card leads to the film’s page, but its menu doesn’t', async () => {
  const open = vi.fn((_address: string, event: { preventDefault: () => void }) => hold(event));
  const hide = vi.fn<(name: string) => void>();
  await renderPage(
    inChannel(
      <VantrelsVideoCard
        asset={SAMPLE_FILM}
        source="here"
        onCardClick={open}
        menu={[{ name: 'Hide', onClick: hide }]}
      />,
    ),
  );
  await page.getByRole('button', { name: 'video options' }).click();
  await page.getByRole('menuitem', { name: 'Hide' }).click();
  expect(hide).toHaveBeenCalledWith('Hide');
  expect(open).not.toHaveBeenCalled();
  const link = page.getByRole('link', { name: 'How a string finds its note' });
  link.element().focus();
  await userEvent.keyboard('{Enter}');
  expect(open).toHaveBeenCalledWith(expect.stringContaining('strings?CEP=here'), expect.anything());
});
