import { expect, test, vi } from 'vitest';

import { playbackRates } from '../rates/playbackRates.table.ts';
import { findSetting, type SettingId, type SettingsSource } from './filmSettings.ts';

const say = { text: (id: string) => id, label: (label: string) => label };
const tracks = [{ src: 'de.vtt', title: 'German', idkey: 'sub_0' }];
const renditions = [
  { label: 'AUTO', resolutionInPixel: 'AUTO' },
  { label: '360p', resolutionInPixel: '640x360' },
];

test.each<{ name: string; id: SettingId; source: SettingsSource; rows: string; value?: string }>([
  {
    name: 'captions begin with none, which is chosen while nothing is',
    id: 'caption',
    source: { closedCaptions: tracks, showCaption: '' },
    rows: '*None, German',
    value: 'None',
  },
  { name: 'a film without captions has no such setting', id: 'caption', source: {}, rows: '' },
  {
    name: 'a speed that the list lacks is shown all the same',
    id: 'speed',
    source: { playbackRates: playbackRates.newAudio, currentPlaybackRate: 1.25 },
    rows: '2x, 1.5x, Normal, 0.75x, 0.5x',
    value: '1.25x',
  },
  {
    name: 'qualities of a stream are known by their size',
    id: 'resolution',
    source: { resolutions: renditions, currentResolution: '640x360' },
    rows: 'AUTO, *360p',
    value: '360p',
  },
  {
    name: 'the first language keeps the code of the host',
    id: 'multiLangOptions',
    source: {
      multiLangOptions: [{ langCode: 'de', langCodeActual: 'de-DE', label: 'Deutsch' }],
      defaultLocale: 'FR-CA',
      selectedLangCode: 'FR-CA',
    },
    rows: '*French (Canada), Deutsch',
    value: 'French (Canada)',
  },
  {
    name: 'a language without a name is the default, and one that isn’t offered has its own',
    id: 'multiLangOptions',
    source: {
      multiLangOptions: [{ langCode: 'de', langCodeActual: 'de', label: 'de' }],
      defaultLocale: 'xx',
      selectedLangCode: 'FR-fr',
    },
    rows: 'Default, de',
    value: 'French (France)',
  },
])('$name', ({ id, source, rows, value }) => {
  const setting = findSetting(id, source, say);
  const shown = setting?.rows.map(({ label, isCurrent }) => (isCurrent ? `*${label}` : label)).join(', ');
  expect(shown ?? '').toBe(rows);
  expect(setting?.value).toBe(value);
});

test('a choice tells the player what it wants to know', () => {
  const onAudioDescs = vi.fn();
  const onClosedCaptions = vi.fn();
  const audioDescriptions = [
    { label: 'English', src: 'plain.mp4', default: true },
    { label: 'Described', src: 'described.mp4' },
  ];
  const source = {
    audioDescriptions,
    selectedAudioDesc: 'English',
    onAudioDescs,
    closedCaptions: tracks,
    onClosedCaptions,
  };
  for (const row of findSetting('audio', source, say)!.rows) row.choose();
  expect(onAudioDescs.mock.calls).toEqual([['described.mp4', audioDescriptions[1]]]);
  for (const row of findSetting('caption', source, say)!.rows) row.choose();
  expect(onClosedCaptions.mock.calls).toEqual([
    ['none', undefined],
    ['sub_0', tracks[0]],
  ]);
});
