import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';

import { MediaBuildProvider } from './build.ts';
import { MediaTexts, useMediaLabel, useMediaText, withMediaTexts } from './MediaTexts.tsx';
import { SECOND_BUILD } from './secondBuild.ts';

const Controls = withMediaTexts(function Controls({ locale }: { locale?: string }) {
  const text = useMediaText();
  const label = useMediaLabel();
  const texts = [
    text('Close'),
    text('ToggleCaptionOff'),
    text('DriskAudioRewind'),
    text('HotKeyMessageForScreenReaderVolumeIncreased', { volumeValue: 50 }),
    label('whitecolor'),
    label('75%'),
  ];
  return <output lang={locale}>{texts.join(' | ')}</output>;
});

test.each([
  {
    locale: 'xx',
    texts: 'Close | Toggle Caption Off (c) | Skip back 10 seconds | Volume increased to 50 | White | 75%',
  },
  {
    locale: 'de-AT',
    texts:
      'Schließen | Untertitel ausschalten (c) | 10 Sekunden zurück | Lautstärke auf 50 erhöht | Weiß | 75%',
  },
  {
    locale: 'xx',
    build: SECOND_BUILD,
    texts: 'Close | Toggle Caption Off (c) | Skip back | Volume increased to 50 | White | 75%',
  },
])('gives components their texts in $locale, and complains of none', async ({ locale, texts, build }) => {
  const onError = vi.spyOn(console, 'error');
  const controls = <Controls locale={locale} />;
  const screen = await render(
    build ? <MediaBuildProvider value={build}>{controls}</MediaBuildProvider> : controls,
  );
  await expect.element(screen.getByRole('status')).toHaveTextContent(texts);
  expect(onError).not.toHaveBeenCalled();
});

test('a component without a locale of its own speaks the language of its surroundings', async () => {
  const screen = await render(
    <MediaTexts locale="de">
      <Controls />
    </MediaTexts>,
  );
  await expect.element(screen.getByRole('status')).toHaveTextContent(/^Schließen/);
});
