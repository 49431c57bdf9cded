import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';

import { MediaTexts, useMediaLabel, useMediaText } from './MediaTexts.tsx';

function Controls() {
  const text = useMediaText();
  const label = useMediaLabel();
  return (
    <ul>
      <li>{text('Play')}</li>
      <li>{text('DriskAudioRewind')}</li>
      <li>{text('ToggleCaptionOff')}</li>
      <li>{text('HotKeyMessageForScreenReaderVolumeIncreased', { volumeValue: 50 })}</li>
      <li>{label('whitecolor')}</li>
      <li>{label('75%')}</li>
    </ul>
  );
}

test('gives components their texts, and complains of none', async () => {
  const onError = vi.spyOn(console, 'error');
  const screen = await render(
    <MediaTexts locale="xx">
      <Controls />
    </MediaTexts>,
  );
  expect(
    screen
      .getByRole('listitem')
      .elements()
      .map((item) => item.textContent),
  ).toEqual([
    'Play',
    'Skip back 10 seconds',
    'Toggle Caption Off (c)',
    'Volume increased to 50',
    'White',
    '75%',
  ]);
  expect(onError).not.toHaveBeenCalled();
});
