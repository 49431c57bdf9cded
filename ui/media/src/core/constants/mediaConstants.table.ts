import { CC_SETTINGS_OPTIONS, CC_SETTINGS_OPTIONS_SKIN1, DEFAULT_CC_STYLES } from './captionStyles.table.ts';

/** Labels of caption tracks without a title, in English everywhere; callers ask with the code in lower case. */
const LANG_CODE_LABEL: Record<string, string> = {
  en: 'English',
  'en-us': 'English (US)',
  fr: 'French',
  'fr-fr': 'French (France)',
  'fr-ca': 'French (Canada)',
  de: 'German',
  // Spelt so by stored language choices.
  'es-la': 'Spainsh (LA)',
  nl: 'Dutch',
  it: 'Italian',
  tr: 'Turkish',
  ar: 'Arabic',
  'es-co': 'Spanish (Colombia)',
  'es-es': 'Spanish (Spain)',
  es: 'Spanish',
  'es-mx': 'Spanish (Mexico)',
  'es-419': 'Spanish (419)',
  id: 'Indonesian',
  ja: 'Japanese',
  ko: 'Korean',
  pl: 'Polish',
  'pt-br': 'Portuguese (Brazilian)',
  ru: 'Russian',
  zh: 'Chinese',
  'zh-hans': 'Chinese (Simplified)',
  'zh-cn': 'Chinese (PRC)',
  'zh-hant': 'Chinese (Traditional)',
  'zh-hk': 'Chinese (Hong Kong)',
};

export const MediaConstants = {
  TIME_FORMAT: '00:00',
  VERTICAL: 'vertical',
  HORIZONTAL: 'horizontal',
  SHOW_PROGRESS_TIME: { INLINE: 'inline', BOTTOM: 'bottom' },
  /** The main rendition's entry in the lists of captions and audio descriptions. */
  DEFAULT_LANGUAGE: { CAPTION: 'English', AUDIO_DESC: 'English' },

  ACTIVE_PROGRESS_BAR_COLOR: '#19a5a3',
  ACTIVE_VOLUME_BAR_COLOR: '#FFFFFF',
  DEFAULT_PROGRESS_DURATION_BAR_COLOR: '#434343',
  ACTIVE_PROGRESS_DURATION_BAR_COLOR: '#22b6b4',

  /** In seconds. */
  VIDEO_SKIP_DURATION: 10,
  ARROWKEY_SKIP_DURATION: 5,

  DEFAULT_RESOLUTION_LABEL: 'AUTO',
  VIDEO_GALLERY_UI: { DEFAULT: 'DEFAULT', COURSE_PLAYER: 'COURSE_PLAYER' },
  VIDEO_PLAYER_UI: { DEFAULT: 'DEFAULT' },
  VIDEO_PLAY_STATUS: {
    NOT_PLAYED: 'NOT_PLAYED',
    PLAYED: 'PLAYED',
    COMPLETED: 'COMPLETED',
    PAUSED: 'PAUSED',
  },

  LANG_CODE_LABEL,
  CC_SETTINGS_OPTIONS,
  CC_SETTINGS_OPTIONS_SKIN1,
  DEFAULT_CC_STYLES,

  /** The layers of the video player; the larger number lies in front. */
  ZINDEX_STACK: {
    closedCaptionOverlay: 3,
    videoOverlay: 2,
    header: 3,
    controls: 4,
    notation: 5,
    ccSettings: 50,
    highest: 199,
  },
};
