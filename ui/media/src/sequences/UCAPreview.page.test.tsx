import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { sampleSequence } from './sequences.states.tsx';
import { UCAPreviewComponent } from './UCAPreview.tsx';

const data = {
  ...sampleSequence(3),
  config: { animation: { defaultFrameTime: 150, defaultFadeSpeed: 'none', slides: [] } },
};
const slide = (index: number) => page.getByRole('img', { name: `The beach at ${index} o’clock` });

test('plays in the page to its last slide, and rests there', async () => {
  await page.viewport(900, 800);
  const screen = await renderPage(<UCAPreviewComponent data={data} skin="drisk" />);
  const play = screen.getByRole('button', { name: 'Play How the tide comes in' });
  await play.click();
  await expect.element(slide(2)).toBeVisible();
  await expect.element(play).toBeVisible();
  const next = screen.getByRole('button', { name: 'Next Image' });
  await expect.element(next).toHaveAttribute('aria-disabled', 'true');
});

test('opens from its card by key, stays open at Escape, and keeps its slide while it is away', async () => {
  const onClose = vi.fn<(slideIndex: number, isPlaying: boolean) => void>();
  const screen = await renderPage(
    <UCAPreviewComponent data={data} skin="drisk" embeddedMode={false} onClose={onClose} />,
  );
  const card = screen.getByRole('button', { name: 'The tide' });
  (card.element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}');
  const dialog = screen.getByRole('dialog', { name: 'How the tide comes in' });
  await dialog.getByRole('button', { name: 'Next Image' }).click();
  await userEvent.keyboard('{Escape}');
  await expect.element(slide(1)).toBeVisible();
  await userEvent.keyboard('{Shift>}F{/Shift}');
  await expect.element(dialog).not.toBeInTheDocument();
  expect(onClose).toHaveBeenCalledWith(1, false);
  await expect.element(card).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(slide(1)).toBeVisible();
});

test('reads the text of a slide in its place, and plays on afterwards', async () => {
  const screen = await renderPage(<UCAPreviewComponent data={{ ...data, config: undefined }} skin="drisk" />);
  await screen.getByRole('button', { name: /^Play/ }).click();
  const read = screen.getByRole('button', { name: 'Toggle Current Image Description' });
  (read.element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(screen.getByText('Line 1:', { exact: false }).first()).toBeVisible();
  expect(document.activeElement).toHaveClass('long-description-panel');
  await expect.element(screen.getByRole('button', { name: /^Play/ })).toBeVisible();
  await read.click();
  await expect.element(screen.getByRole('button', { name: /^Pause/ })).toBeVisible();
});

test('speaks the language of its page', async () => {
  await page.viewport(900, 800);
  const long = { ...data, gallery: sampleSequence(12).gallery };
  const screen = await renderPage(<UCAPreviewComponent data={long} skin="drisk" locale="de" />);
  await expect.element(screen.getByRole('button', { name: 'Nächste Bilder' })).toBeVisible();
  await screen.rerender(<UCAPreviewComponent data={long} locale="it" />);
  await expect.element(screen.getByText('mostra altro')).toBeVisible();
});

test('has its controls over the slide on phones, and the long text in a sheet', async () => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Android');
  const screen = await renderPage(<UCAPreviewComponent data={data} skin="drisk" />);
  const next = screen.getByRole('button', { name: 'Next Image' });
  await expect.element(next).not.toBeInTheDocument();
  slide(0)
    .element()
    .dispatchEvent(new TouchEvent('touchstart', { bubbles: true }));
  await screen.getByRole('button', { name: 'Toggle Current Image Description' }).click();
  const sheet = screen.getByRole('dialog', { name: 'Long description' });
  await expect.element(sheet).toHaveTextContent('Line 1:');
  await sheet.getByRole('button', { name: 'Close' }).click();
  await expect.element(sheet).not.toBeInTheDocument();
  slide(0)
    .element()
    .dispatchEvent(new TouchEvent('touchstart', { bubbles: true }));
  await next.click();
  await expect.element(slide(1)).toBeVisible();
  vi.restoreAllMocks();
});
