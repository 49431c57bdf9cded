import { chooseLocale, type MessageTable } from '@velmora/framework/texts';
import { expect, test } from 'vitest';

import { MediaConstants } from '../constants/mediaConstants.table.ts';
import { mediaMessages } from './mediaMessages.ts';
import { getMediaTable, loadMediaTable, type MediaTables, mediaTranslations } from './mediaTranslations.ts';
import { secondBuildTranslations } from './secondBuildTranslations.ts';

const loadAll = async (tables: MediaTables) => {
  const codes = Object.keys(tables.files);
  for (const code of codes) await loadMediaTable(tables, code);
  return Object.fromEntries(codes.map((code) => [code, getMediaTable(tables, code)]));
};
const translations = (await loadAll(mediaTranslations)) as Record<string, MessageTable> & {
  en: MessageTable;
};
const ids = (text: string) => text.trim().split(/\s+/);

/** Texts that came after the translations were made; our own stand in for them. */
const LATE = ids(`captions Unmuted HotKeyMessageForScreenReaderVolumeIncreased
  HotKeyMessageForScreenReaderVolumeDecreased transcriptLanguage captionsLanguage captionOnLanguage
  additionalCaptionOptionsInSettings DriskOpenFullScreen DriskCloseFullScreen DriskAudioForward DriskAudioRewind
  AudioRepeatOn AudioRepeatOff AIButtonTolltipText`);
const SELDOM = ids(`placeholder Zoomin Zoomout Mute Unmute UcaPreview audioPlaylistBetaTweaks LaunchMiniPlayer
  PauseTimeLabelHours PauseTimeLabelSeconds`);
const NOT_ARABIC = [
  ...ids(`Mute Unmute TranscriptSyncToVideo SearchTranscript ClosePlaylist OpenPlaylist Minimize transcriptSettings
    audioDescription playerLanguage HideChapters ShowChapters MenuIcon RestartIcon Sections OpenList Reset
    audioLanguage`),
  'toggleCaptionOff ',
  'toggleCaptionOn ',
  'toggleAudioDescriptionOff ',
  'toggleAudioDescriptionOn ',
  'toggleTranscriptOff ',
  'toggleTranscriptOn ',
];

const english = Object.keys(translations.en);
const allBut = (...gaps: string[]) => english.filter((id) => !gaps.includes(id)).toSorted();
const marksOf = (text = '') => String(text.match(/\{\w+\}|\([a-z]\)|^\s|\s$/g));

test('has the texts of 25 languages', () => {
  expect(new Set(Object.values(translations)).size).toBe(25);
  expect(english).toHaveLength(180);
  expect(Object.keys(mediaMessages)).toHaveLength(215);
});

test.each([
  {
    codes: 'fr fr-ca de es-la nl it tr es-co es id ja ko pl pt-br ru zh-hans zh-hant',
    expected: [...allBut(...LATE), 'subtitlesSettings'].toSorted(),
  },
  { codes: 'en-gb el no sv th vi', expected: allBut(...LATE, ...SELDOM) },
  { codes: 'ar', expected: allBut(...LATE, ...NOT_ARABIC) },
])('translates all that it should into $codes', ({ codes, expected }) => {
  for (const code of codes.split(' ')) {
    const table = translations[code]!;
    expect(Object.keys(table).toSorted(), code).toEqual(expected);
    // Placeholders, key hints and blanks at the ends are those of the English text.
    const changed = Object.entries(table).filter(
      ([id, text]) => !text || marksOf(text) !== marksOf(translations.en[id]),
    );
    expect(changed, code).toEqual([]);
  }
});

test('gives every language of a track its own table', () => {
  const localeOf = (code: string) => chooseLocale(translations, code);
  const codes = Object.keys(MediaConstants.LANG_CODE_LABEL);
  expect(codes.filter((code) => localeOf(code) !== code)).toEqual([]);
  expect(['fr-CA', 'sv-FI', 'en_GB'].map(localeOf)).toEqual(['fr-ca', 'sv', 'en']);
});

test('has fewer languages and messages in the second build', async () => {
  const second = await loadAll(secondBuildTranslations);
  const { en, ar, ...others } = Object.fromEntries(
    Object.entries(second).map(([code, table]) => [code, Object.keys(table).length]),
  );
  expect([en, ar, others['en-us'], others.de, others['zh-hk'], others.sv]).toEqual([
    173,
    134,
    173,
    158,
    158,
    undefined,
  ]);
  expect(second.en).toMatchObject({ MultiLangOption: 'Language', DriskAudioForward: 'Skip Forward' });
});
