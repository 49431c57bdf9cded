import '../theme/styles.ts';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { userEvent } from 'vitest/browser';

import { CoreBuildProvider, SECOND_BUILD } from '../build.ts';
import { NotesEditor } from './NotesEditor.tsx';
import type { NotesEditorProps } from './NotesEditor.tsx';
import { Overlay } from './Overlay.tsx';
import { QrCode } from './QrCode.tsx';
import type { ThumbnailProps } from './Thumbnail.tsx';
import { Thumbnail } from './Thumbnail.tsx';

const PICTURE =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAAAAAA6fptVAAAACklEQVR4nGNgAAAAAgABSK+kcQAAAABJRU5ErkJggg==';

test.each<{ name: string; properties: ThumbnailProps; source: RegExp; alt: string }>([
  { name: 'no picture', properties: { locale: 'fr' }, source: /defaultThumbnail/, alt: 'Aperçu' },
  {
    name: 'a query after the extension',
    properties: { data: { src: '/a.png?v=1', alt: 'Cell' } },
    source: /defaultThumbnail/,
    alt: 'Cell',
  },
  {
    name: 'a picture that does not load',
    properties: { data: { src: '/missing/a.PNG' } },
    source: /defaultThumbnail/,
    alt: 'Preview Image',
  },
  {
    name: 'picture data, unless it is asked for',
    properties: { data: { src: PICTURE } },
    source: /defaultThumbnail/,
    alt: 'Preview Image',
  },
])('Thumbnail with $name', async ({ properties, source, alt }) => {
  const screen = await render(
    <Thumbnail classAttribute="poster" useCredentials anonymous contentURN="urn:1" {...properties} />,
  );
  const image = screen.container.querySelector<HTMLImageElement>('.preview-image-wrapper > img')!;
  await expect.poll(() => image.src).toMatch(source);
  await expect.poll(() => image.naturalWidth).toBe(1333);
  expect(image.alt).toBe(alt);
  expect(image.className).toBe('preview-image poster');
  expect(image.crossOrigin).toBe('use-credentials');
  expect(image.dataset.contenturn).toBe('urn:1');
});

test('Thumbnail can be a button with a plain title', async () => {
  const screen = await render(
    <CoreBuildProvider value={SECOND_BUILD}>
      <Thumbnail data={{ src: PICTURE }} isAllowDataStringForImage isImagePreview imageTitle="<b>Cell</b>" />
    </CoreBuildProvider>,
  );
  const button = screen.getByRole('button', { name: 'Cell' }).element();
  expect(button.querySelector('img')).toHaveAttribute('src', PICTURE);
});

test('Overlay marks its preview while the pointer is over it', async () => {
  const cbk = vi.fn();
  const screen = await render(
    <div className="velmora-component" style={{ width: 300, height: 200 }}>
      <Overlay callToAction="Watch" cbk={cbk} />
    </div>,
  );
  const preview = screen.container.firstElementChild!;
  await screen.getByText('Watch').click();
  expect(cbk).toHaveBeenCalledOnce();
  expect(preview).toHaveClass('showOverlay');
  await userEvent.unhover(preview);
  expect(preview).not.toHaveClass('showOverlay');
});

function Note({ value: first = '', ...properties }: NotesEditorProps) {
  const [value, setValue] = useState(first);
  return (
    <>
      <NotesEditor value={value} handleChange={({ target }) => setValue(target.value)} {...properties} />
      <p>elsewhere</p>
    </>
  );
}

test('NotesEditor opens on a click beside its links and closes on a click outside', async () => {
  const screen = await render(<Note value={'See (https://biology.example/Cell_(biology)).\nRead'} />);
  const link = screen.getByRole('link').element() as HTMLAnchorElement;
  expect(link.textContent).toBe('https://biology.example/Cell_(biology)');
  link.addEventListener('click', (event) => event.preventDefault());
  await screen.getByRole('link').click();
  expect(screen.getByRole('textbox').query()).toBeNull();

  await screen.getByText('Read').click({ position: { x: 2, y: 30 } });
  await expect.element(screen.getByRole('textbox')).toHaveFocus();
  await screen.getByText('elsewhere').click();
  expect(screen.getByRole('textbox').query()).toBeNull();
});

test('NotesEditor stays open while an empty note is written', async () => {
  const screen = await render(<Note />);
  await expect.element(screen.getByPlaceholder('Add a note...')).toHaveFocus();
  await userEvent.keyboard('Two words');
  await expect.element(screen.getByRole('textbox')).toHaveValue('Two words');
  await userEvent.keyboard('{Escape}');
  await expect.element(screen.getByRole('button', { name: 'Add a note...' })).toHaveFocus();
});

test('QrCode is drawn anew for another address only', async () => {
  const screen = await render(<QrCode url="https://a.example" width={200} />);
  const canvas = screen.container.querySelector('canvas')!;
  await expect.poll(() => canvas.width).toBe(200);
  const first = canvas.toDataURL();
  await screen.rerender(<QrCode url="https://a.example" width={300} />);
  expect(canvas.toDataURL()).toBe(first);
  await screen.rerender(<QrCode url="https://b.example" width={300} />);
  await expect.poll(() => canvas.width).toBe(300);
});
