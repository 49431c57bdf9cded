import type { Messages, MessageTable } from '@velmora/framework/texts';

import en from '../locales/en.json';
import { messageNotes } from './messageNotes.table.ts';

/** Ids that no table holds: another id's texts stand in for them, in every language. */
export const twins = {
  DisplayLanguage: 'displayLanguage',
  PrevSectionSkin1: 'PrevSection',
  SectionsMenuHeader: 'Sections',
  ToggleCaptionOff: 'toggleCaptionOff ',
  ToggleCaptionOn: 'toggleCaptionOn ',
  TranscriptionClose: 'transcriptionClose',
  audioCollapseAll: 'audioCollapse',
  audioExpandAll: 'audioExpand',
  previous: 'previous_button',
} as const satisfies Record<string, keyof typeof en>;

/** Texts without a translation. */
const englishOnly = {
  Airplay: 'AirPlay',
  CCOnTheVideoSkin1: 'On the video',
  CenterIcon: 'Center image',
  CenterIconTooltip: 'Center image',
  Chromecast: 'Cast',
  DecreasePlaybackSpeed: 'Decrease playback speed',
  HotspotPreview: 'Hot spot preview',
  ImageTitle: 'Image title',
  IncreasePlaybackSpeed: 'Increase playback speed',
  LaunchMiniPlayerSkin1: 'Mini player',
  LongDescription: 'Long description',
  More: 'More options',
  NewCaption: 'Captions',
  NextFrame: 'Next frame',
  PauseAudio: 'Pause audio',
  PlayAudio: 'Play audio',
  PrevFrame: 'Previous frame',
  RotateLeft: 'Rotate left',
  RotateRight: 'Rotate right',
  TranscriptExitSearch: 'Exit search',
  TranscriptJumpToNext: 'Jump to next match',
  TranscriptJumpToPrevious: 'Jump to previous match',
  TranscriptSyncToAudio: 'Sync to audio',
  audioPlaylistBeta: 'This playlist is a beta version',
  maxVolume: 'Maximum volume',
  subtitlesSettings: 'Subtitle settings',
};

/** Ids are compared exactly: some differ in case alone, and six end with a blank. */
export type MediaMessageId = keyof typeof en | keyof typeof twins | keyof typeof englishOnly;

declare global {
  interface MessageCatalogues {
    media: Record<MediaMessageId, string>;
  }
}

export interface MediaMessage {
  id: MediaMessageId;
  /** For translators. */
  description: string;
  defaultMessage: string;
}

const englishTexts = { ...en, ...textsOfTwins(en), ...englishOnly };

/** Every text that the library shows or speaks, with its English wording. */
export const mediaMessages = Object.fromEntries(
  Object.entries(englishTexts).map(([id, defaultMessage]) => [
    id,
    { id, description: messageNotes[id] ?? '', defaultMessage },
  ]),
) as Record<MediaMessageId, MediaMessage>;

/** The table with English in its gaps, which the message formatter would report as errors. */
export function fillGaps(table: MessageTable, english: MessageTable): Messages {
  const texts = { ...englishTexts, ...english, ...table };
  return { ...texts, ...textsOfTwins(texts) } as Messages;
}

function textsOfTwins(table: MessageTable): Record<keyof typeof twins, string> {
  const texts = Object.entries(twins).map(([id, twin]) => [id, table[twin]]);
  return Object.fromEntries(texts) as Record<keyof typeof twins, string>;
}
