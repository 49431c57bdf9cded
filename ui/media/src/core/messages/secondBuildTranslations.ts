import type { MessageTable } from '@velmora/framework/texts';

import { type MediaTables, mediaTranslations } from './mediaTranslations.ts';

const OTHER_LANGUAGES = new Set(['el', 'en-gb', 'nb', 'no', 'sv', 'th', 'vi']);

/** Messages of components that the build hasn't got. Its Arabic table knows the first one all the same. */
const OTHER_MESSAGES = [
  'Maximize',
  'ExitMiniPlayerSkin1',
  'Question',
  'VideoPlaylistCollapse',
  'VideoPlaylistExpand',
  'ZoomInTooltip',
  'ZoomOutTooltip',
];

/** The second build's tables: the main build's where the texts are the same. */
export const secondBuildTranslations: MediaTables = {
  english: {
    ...derive(mediaTranslations.english, OTHER_MESSAGES),
    DriskAudioForward: 'Skip Forward',
    DriskAudioRewind: 'Skip back',
  },
  files: Object.fromEntries(
    Object.entries(mediaTranslations.files).filter(([code]) => !OTHER_LANGUAGES.has(code)),
  ),
  adapt: (table, code) => derive(table, ['DriskPlaylist', ...OTHER_MESSAGES.slice(code === 'ar' ? 1 : 0)]),
};

/** The menu that chooses the language of the sound speaks of the language alone. */
function derive(table: MessageTable, left: readonly string[]): MessageTable {
  const kept = Object.entries(table).filter(([id]) => !left.includes(id));
  return { ...Object.fromEntries(kept), MultiLangOption: table.language! };
}
