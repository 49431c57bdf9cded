/** The study-video service's cards: what they do, show and look like. */
export const STUDY_VIDEO_CONSTANTS = {
  SOL1D_CARD: {
    MAPPED_CHANNEL_ASSET_CARD: { TEXT: 'MAPPED_CHANNEL_ASSET_CARD' },
    POPULAR_CHANNEL_ASSETS_CARD: { TEXT: 'POPULAR_CHANNEL_ASSETS_CARD' },
    LAST_ACCESSED_CHANNEL_ASSETS: { TEXT: 'LAST_ACCESSED_CHANNEL_ASSETS' },
    MAPPEDCHANNELASSET: { ICONS: { PLAYICON: 'play' } },
  },
  CALL_FOR_ACTION_TYPE: {
    RECOMMENDED_ASSETS: 'RECOMMENDED_ASSETS',
    POPULAR_TOPICS: 'POPULAR_TOPICS',
    START_WITH_TOPICS: 'START_WITH_TOPICS',
    JUMPBACK_IN_AND_RECOMMENDED_NEXT: 'JUMPBACK_IN_AND_RECOMMENDED_NEXT',
  },
  ASSET_TYPE: {
    EXAMPLE: 'example',
    CONCEPT: 'concept',
    VIDEO_STREAM: 'video-stream',
    MULTIPLE_CHOICE: 'multiple-choice',
    SIMPLE_QUESTIONS: 'simple-questions',
  },
  CARD_COLOR: {
    PINK: 'var(--velmora-palette-error-main)',
    BLUE: 'var(--velmora-palette-info-main)',
    YELLOW: 'var(--velmora-palette-warning-main)',
    GREEN: 'var(--velmora-palette-success-main)',
    BG_EXAMPLE: 'var(--velmora-palette-surface-sunken)',
    BG_CONCEPT: 'var(--velmora-palette-surface-tinted)',
    BG_PRACTICE: 'var(--velmora-palette-background-paper)',
  },
  PRACTICE_THUMBNAIL: 'practice.svg',
  CONCEPT_THUMBNAIL: 'concept.svg',
  HOURS_DURATION_SUFFIX: ' h',
  MINUTES_DURATION_SUFFIX: ' min',
  PRACTICE_DESCRIPTIONS: { 'multiple-choice': 'Multiple choice', 'simple-questions': 'Short answer' },
  MARKETING_CARD_IMAGES: [
    '/images/marketing-videos.svg',
    '/images/marketing-practice.svg',
    '/images/marketing-exams.svg',
  ],
  MARKETING_IMAGE_SIZE: { NORMAL: 'normal', EXTENDED: 'extended' },
  AI_TUTOR_SUPPORTED: 'On',
  SEARCH_BAR_UTM_PARAMS: 'utm_source=authhome&utm_medium=webapp&utm_campaign=search&utm_content=searchbar',
} as const;
