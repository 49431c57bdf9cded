import { getObjectInStorage, setObjectInStorage } from '@velmora/framework/storage';
import { getStore, storeRegistry } from '@velmora/framework/stores';
import { SIGNED_OUT_USER, User } from '@velmora/framework/user';
import { beforeAll, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page } from 'vitest/browser';

import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import { useVideoAssetProgress } from './progressStore.ts';
import { useUserAssetContext } from './UserAssetProvider.tsx';
import { useUserBookmarkContext } from './UserBookmarkProvider.tsx';
import { useSignedInUser } from './useSignedInUser.ts';
import { useVantrelsContext, VantrelsProvider } from './VantrelsProvider.tsx';

beforeAll(() => loadSampleEnvironment('http://service.example'));

const ANSWERS: Record<string, object> = {
  '/users/u1': { name: 'Mira' },
  '/user/courses/physics': { assets: { a: { completed: true } } },
  '/user/courses/physics/bookmarks': { bookmarks: [{ asset: { id: 'a' } }, { asset: {} }] },
  '/user/courses/physics/bookmarks/b': { success: true },
};

function Widget() {
  const { initProvider } = useVantrelsContext();
  const { userAssetMetadata } = useUserAssetContext();
  const { userBookmarks, initBookmarks, saveBookmark } = useUserBookmarkContext();
  return (
    <>
      <button type="button" onClick={initProvider}>
        Begin
      </button>
      <button type="button" onClick={initBookmarks}>
        List
      </button>
      <button type="button" onClick={() => void saveBookmark({ id: 'b' })}>
        Save
      </button>
      <output>{JSON.stringify([userAssetMetadata, Object.keys(userBookmarks ?? {})])}</output>
    </>
  );
}

test('asks for what the user has done once a widget wants it, and once for a user', async () => {
  const asked: string[] = [];
  vi.stubGlobal('fetch', (address: string) => {
    const path = address.replace(/^.*\/v1/, '');
    asked.push(path);
    return Promise.resolve(Response.json(ANSWERS[path] ?? {}));
  });
  const draw = () => (
    <VantrelsProvider channelId="physics" user={{ userId: 'u1', token: 't' }}>
      <Widget />
    </VantrelsProvider>
  );
  const { rerender } = await render(draw());
  await page.getByRole('button', { name: 'List' }).click();
  expect(asked).toEqual([]);
  await page.getByRole('button', { name: 'Begin' }).click();
  await expect.element(page.getByRole('status')).toHaveTextContent('[{"a":{"completed":true}},["a"]]');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect.element(page.getByRole('status')).toHaveTextContent('["a","b"]');
  const count = asked.length;
  await rerender(draw());
  expect(asked).toHaveLength(count);
  vi.unstubAllGlobals();
});

test('keeps a bookmark that is newer than the list on its way', async () => {
  let answer!: (response: Response) => void;
  const late = new Promise<Response>((resolve) => (answer = resolve));
  const isAsked = vi.fn<() => void>();
  vi.stubGlobal('fetch', (address: string) => {
    const path = address.replace(/^.*\/v1/, '');
    if (!path.endsWith('/bookmarks')) return Promise.resolve(Response.json(ANSWERS[path] ?? {}));
    isAsked();
    return late;
  });
  await render(
    <VantrelsProvider channelId="physics" user={{ userId: 'u1', token: 't' }}>
      <Widget />
    </VantrelsProvider>,
  );
  for (const name of ['List', 'Begin']) await page.getByRole('button', { name }).click();
  await expect.poll(() => isAsked.mock.calls.length).toBe(1);
  await page.getByRole('button', { name: 'Save' }).click();
  await expect.element(page.getByRole('status')).toHaveTextContent('["b"]');
  answer(Response.json(ANSWERS['/user/courses/physics/bookmarks']));
  await expect.element(page.getByRole('status')).toHaveTextContent('["a","b"]');
  vi.unstubAllGlobals();
});

function TokenInUse() {
  return <output>{useSignedInUser().token}</output>;
}

test('goes on with the new token once the old one has been renewed', async () => {
  storeRegistry.register({ name: 'user', spec: User, initialState: SIGNED_OUT_USER });
  const signIn = (currentToken: string) => {
    setObjectInStorage('orielSession', { currentToken });
    getStore('user')?.setToken(currentToken);
  };
  signIn('first');
  await render(<TokenInUse />);
  signIn('second');
  await expect.element(page.getByRole('status')).toHaveTextContent('second');
  localStorage.clear();
});

function Player({ id }: { id: string }) {
  const { fromSec, updateFromSec } = useVideoAssetProgress(id);
  return (
    <button type="button" onClick={() => updateFromSec(id, fromSec + 5)}>
      {id}
    </button>
  );
}

test('players side by side keep each other’s place', async () => {
  setObjectInStorage('video-assets-progress', { assets: { a: { fromSec: 10 } } });
  await render(
    <>
      <Player id="a" />
      <Player id="b" />
    </>,
  );
  await page.getByRole('button', { name: 'a' }).click();
  await page.getByRole('button', { name: 'b' }).click();
  expect(getObjectInStorage('video-assets-progress')).toEqual({
    assets: { a: { fromSec: 15 }, b: { fromSec: 5 } },
  });
});
