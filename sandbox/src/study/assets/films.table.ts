const LESSON = '{service}/library/books/waves/OPS/media/lesson-360.mp4';

/** Where a film of the study-video site comes from, and what the media server has for it. */
export interface ChannelFilm {
  type: 'video-stream' | 'velmora-videos' | 'youtube';
  url: string;
  duration: string;
  /** The file of its captions, in the textbook on waves. */
  captions?: string;
}

/** Explanations take their time. */
export const EXPLANATIONS: readonly ChannelFilm[] = [
  { type: 'video-stream', url: LESSON, duration: '2:20', captions: 'lesson-en.vtt' },
  // Comes in sections.
  { type: 'velmora-videos', url: LESSON, duration: '2:20' },
];

export const EXAMPLES: readonly ChannelFilm[] = [
  { type: 'youtube', url: '{service}/embed/pond', duration: '0:09' },
  { type: 'youtube', url: '{service}/embed/rope', duration: '0:08' },
  {
    type: 'video-stream',
    url: '{service}/library/books/waves/OPS/media/standing-wave.mp4',
    duration: '0:06',
    captions: 'standing-wave.vtt',
  },
];
