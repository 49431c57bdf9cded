import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { installFrameScript } from '../../../../tests/support/frameScript.ts';
import { makeBook, openReader, shownPage } from '../screen/testReader.tsx';
import { offerServices } from '../study/selectionServices.ts';

installFrameScript();

beforeEach(async () => {
  localStorage.clear();
  await page.viewport(1000, 700);
});

async function open() {
  const { screen, router } = await openReader(makeBook(['links', 'two']));
  await expect.poll(() => document.activeElement?.id).toBe('contentIframe');
  await expect.poll(() => shownPage().body.className).toContain('annotation-wrapper');
  const focus = (id: string) => shownPage().getElementById(id)!.focus();
  return { screen, router, focus };
}

test('opens a gallery for who presses its link as soon as the page is there', async () => {
  const { screen } = await openReader(makeBook(['links']));
  const findLink = () => shownPage().querySelector<HTMLElement>('#gallery[target]')!;
  await expect.poll(findLink, { interval: 1 }).toBeTruthy();
  findLink().click();
  await expect.element(screen.getByRole('dialog', { name: 'Calm' })).toBeVisible();
});

test('explains a term by keys alone, and gives the keys back', async () => {
  const { screen, focus } = await open();
  focus('term');
  await userEvent.keyboard('{Enter}');
  const popup = screen.getByRole('dialog', { name: 'Glossary wave' });
  await expect.element(popup).toHaveTextContent('A disturbance that travels.');
  expect(popup.element().querySelector('script')).toBeNull();
  await userEvent.keyboard('{Tab}');
  await expect.element(screen.getByRole('button', { name: 'Close' })).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  await expect.poll(() => shownPage().activeElement?.id).toBe('term');

  const askTutor = vi.fn<() => void>();
  const takeBack = offerServices({ askTutor });
  await userEvent.keyboard('{Enter}');
  await screen.getByRole('button', { name: 'Tell me more' }).click();
  expect(askTutor).toHaveBeenCalledWith({ selectedText: 'wave' });
  await expect.poll(() => shownPage().activeElement?.id).toBe('term');
  takeBack();

  focus('unknown');
  await userEvent.keyboard('{Enter}');
  await expect.poll(() => shownPage().title).toBe('Terms');
  await expect.element(screen.getByRole('button', { name: 'Back to Links' })).toBeVisible();
});

test('enlarges a picture and an aside', async () => {
  const { screen, focus } = await open();
  focus('picture');
  await userEvent.keyboard(' ');
  const lightbox = screen.getByRole('dialog', { name: 'A wave' });
  await expect.element(lightbox.getByRole('img', { name: 'A wave' })).toBeVisible();
  await expect.element(lightbox.getByText('Seen from afar')).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(lightbox).not.toBeInTheDocument();

  focus('aside');
  await userEvent.keyboard('{Enter}');
  const frame = screen.getByRole('dialog', { name: 'Enlarge' }).getByTitle('Enlarge');
  await expect
    .poll(() => (frame.element() as HTMLIFrameElement).contentDocument?.querySelector('h1')?.textContent)
    .toBe('Two');
  expect(shownPage().title).toBe('Links');
});

test('offers the tutor for pictures that have words to ask about', async () => {
  const takeBack = offerServices({ askTutor: () => {} });
  const { screen, focus } = await open();
  const tutor = screen.getByRole('button', { name: 'Want to discuss this?' });
  focus('picture');
  await userEvent.keyboard('{Enter}');
  await expect.element(tutor).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(tutor).not.toBeInTheDocument();

  const picture = shownPage().getElementById('picture') as HTMLImageElement;
  picture.alt = '';
  picture.nextElementSibling!.remove();
  await userEvent.keyboard('{Enter}');
  await expect.element(screen.getByRole('button', { name: 'Close' })).toBeVisible();
  expect(tutor.query()).toBeNull();
  takeBack();
});

test('opens a gallery over the pages, with the bars in reach, and leaves it with the page', async () => {
  const { screen, focus } = await open();
  focus('gallery');
  await userEvent.keyboard('{Enter}');
  const gallery = screen.getByRole('dialog', { name: 'Calm' });
  await expect.element(gallery.getByRole('img', { name: 'A calm sea' })).toBeVisible();
  await gallery.getByRole('button', { name: 'Next A storm' }).click();
  await expect.element(screen.getByRole('dialog', { name: 'Storm' })).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.poll(() => shownPage().activeElement?.id).toBe('gallery');

  await userEvent.keyboard('{Enter}');
  await expect.element(gallery).toBeVisible();
  await screen.getByRole('link', { name: /Two/ }).click();
  await expect.element(gallery).not.toBeInTheDocument();
});

test('says that a gallery can’t be shown, in place of its code', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { screen, focus } = await open();
  const fetchOther = window.fetch.bind(window);
  vi.spyOn(window, 'fetch').mockImplementation(async (address, options) =>
    new Request(address).url.endsWith('/gallery.json')
      ? Response.json({ component: 'Unknown' })
      : fetchOther(address, options),
  );
  focus('gallery');
  await userEvent.keyboard('{Enter}');
  await expect.element(screen.getByText("This page can't be shown")).toBeVisible();
  await expect.element(screen.getByRole('button', { name: 'Back to Links' })).toBeVisible();
});

test.each([
  { opener: 'term', name: 'Glossary wave' },
  { opener: 'picture', name: 'A wave' },
  { opener: 'aside', name: 'Enlarge' },
])('what is opened from a page goes with it: $name', async ({ opener, name }) => {
  const { screen, router, focus } = await open();
  focus(opener);
  await userEvent.keyboard('{Enter}');
  const opened = screen.getByRole('dialog', { name });
  await expect.element(opened).toBeVisible();
  await router.navigate('/books/7/pages/two%2Exhtml');
  await expect.element(opened).not.toBeInTheDocument();
  await expect.poll(() => shownPage().title).toBe('Two');
  await expect.poll(() => document.activeElement?.id).toBe('contentIframe');
});

test('tells where a link out of the book leads', async () => {
  const follow = vi.spyOn(window, 'open').mockReturnValue(null);
  const { screen, focus } = await open();
  focus('outside');
  await expect.element(screen.getByRole('link', { name: 'https://waves.example/' })).toBeVisible();
  await userEvent.keyboard('{Enter}');
  expect(follow).toHaveBeenCalledWith('https://waves.example/', '_blank', 'noopener');
  focus('term');
  await expect.element(screen.getByRole('link', { name: 'https://waves.example/' })).not.toBeInTheDocument();
});
