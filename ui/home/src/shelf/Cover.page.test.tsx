import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { Cover } from './Cover.tsx';

const BOOKS = { Tides: '/covers/tides', Optics: '/covers/optics', Notes: undefined };

function Hero() {
  const [title, setTitle] = useState<keyof typeof BOOKS>('Tides');
  return (
    <main>
      {(Object.keys(BOOKS) as (keyof typeof BOOKS)[]).map((name) => (
        <button key={name} type="button" onClick={() => setTitle(name)}>
          {name}
        </button>
      ))}
      <div data-testid="cover">
        <Cover address={BOOKS[title]} title={title} isStored={false} isFaded={false} />
      </div>
    </main>
  );
}

test('no book has the cover of another, and a missing one is asked for again with the network', async () => {
  let answerOptics = (_answer: Response) => {};
  const optics = new Promise<Response>((resolve) => (answerOptics = resolve));
  const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  const picture = () => new Response(new Blob(['<svg xmlns="http://www.w3.org/2000/svg"/>']));
  const fetched = vi.spyOn(window, 'fetch');
  fetched.mockImplementation((address) =>
    address === BOOKS.Optics ? optics : Promise.reject(new TypeError('No network')),
  );
  const { container } = await renderPage(<Hero />);
  const cover = page.getByTestId('cover');
  const pictures = () => container.querySelectorAll('img').length;
  const choose = (name: string) => page.getByRole('button', { name }).click();

  await expect.element(cover).toHaveTextContent('Tides');
  await choose('Optics');
  await expect.element(cover).toHaveTextContent('');
  answerOptics(picture());
  await expect.poll(pictures).toBe(1);
  await choose('Notes');
  await expect.element(cover).toHaveTextContent('Notes');
  expect(pictures()).toBe(0);

  await choose('Tides');
  await expect.element(cover).toHaveTextContent('Tides');
  fetched.mockImplementation(() => Promise.resolve(picture()));
  isOnline.mockReturnValue(true);
  window.dispatchEvent(new Event('online'));
  await expect.poll(pictures).toBe(1);
});
