import { writeSections } from '../../build/mediaMarkup.ts';
import { LESSON_FILM, LESSON_STREAM, LESSON_WITH_QUESTIONS, POND, ROPE, STANDING_WAVE } from './films.ts';
import lesson from './lesson/sections.json' with { type: 'json' };

/** A medium of a page: the player that shows it, and what that is told. Addresses are relative to the record. */
type MediaRecord = { component: string } & Record<string, unknown>;

const player = (type: string | undefined, facts: object): MediaRecord => ({
  component: 'AudioPlayerComponent',
  ...(type ? { type } : {}),
  ...facts,
});

const LESSON_TRACKS = [
  { title: 'English', lang: 'en', src: 'lesson-en.vtt' },
  { title: 'Español', lang: 'es', src: 'lesson-es.vtt' },
];
const LESSON = {
  url: 'lesson.m4a',
  title: 'Four things to hear',
  captions: LESSON_TRACKS,
  transcript: LESSON_TRACKS,
};

const film = (data: object): MediaRecord => ({
  component: 'VideoPlayerPreviewComponent',
  videojs: true,
  enableThumbnailInProgressBar: true,
  enableTranscriptDownload: true,
  enableClosedCaptionToggle: true,
  data,
});

/** Where the second section of the lesson begins and ends, in seconds. */
const [, BEATS, COLOUR] = lesson;

const SOUNDS: Record<string, string> = {
  'tone-220': 'A, 220 hertz',
  'tone-440': 'The next A, 440 hertz',
  'tone-880': 'And one more, 880 hertz',
  soft: 'A soft tone',
  bright: 'A bright tone',
};

const CHAPTERS = [
  { id: 'ch1', title: '1 Waves' },
  { id: 'ch2', title: '2 Sound' },
  { id: 'ch3', title: '3 Making music' },
].map(({ id, title }) => ({ id, title, audio: { id: `audio-${id}`, title, src: `${id}.m4a` } }));

const PLAYLIST = [
  { id: 'openings', title: 'How the chapters begin', children: CHAPTERS },
  {
    id: 'ears',
    title: 'For your ears',
    children: [
      {
        id: 'lesson',
        title: 'Four things to hear',
        audio: { id: 'audio-lesson', title: 'Four things to hear', src: 'lesson.m4a' },
      },
      {
        id: 'tones',
        title: 'Single tones',
        children: Object.entries(SOUNDS).map(([id, title]) => ({
          id,
          title,
          audio: { id: `audio-${id}`, title, src: `${id}.m4a` },
        })),
      },
    ],
  },
];

/** The same behind its picture, or in the classic player. */
const card = (data: object): MediaRecord => ({ ...film(data), embeddedMode: false });
const classic = (data: object): MediaRecord => ({ ...film(data), videojs: false });

/** What a student can meet in a gallery: a link of the media server, a film without a picture, and one that is missing. */
const GALLERY = {
  id: 'waves-that-meet',
  title: 'Waves that meet',
  thumbnail: { src: 'pond.jpg', alt: 'Rings on a pond' },
  gallery: [
    {
      ...POND,
      duration: 9,
      caption:
        'Two drops fall into a pond, and each draws its rings. <a href="../text/ch1-meeting.xhtml">When waves meet</a>',
    },
    { ...ROPE, duration: 8, caption: 'A pulse comes back from a wall.' },
    { ...STANDING_WAVE, thumbnail: undefined, duration: 6 },
    {
      title: 'A wave from the archive',
      alt: 'Two thin waves and their sum',
      src: 'https://media.velmora.example/assets/standing-wave',
      caption: 'This film comes over the network.',
    },
    { title: 'A lost reel', alt: '', src: 'lost-reel.mp4', caption: 'Nobody has found it yet.' },
  ],
};
/** The first three are all there. */
const COURSE = {
  ...GALLERY,
  id: 'course',
  title: 'Three waves in half a minute',
  gallery: GALLERY.gallery.slice(0, 3),
};

const QUESTIONS = { ...LESSON_FILM, chapteringMarkup: LESSON_WITH_QUESTIONS };

/** By file name in the book's media folder. */
export const MEDIA_RECORDS: Record<string, MediaRecord> = {
  'standing-wave.json': film(STANDING_WAVE),
  'lesson-film.json': film(LESSON_FILM),
  'lesson-stream.json': film(LESSON_STREAM),
  'lesson-questions.json': film(QUESTIONS),
  'lesson-questions-classic.json': classic(QUESTIONS),
  'rope-card.json': card(ROPE),
  'pond-film.json': {
    ...film(POND),
    multiLangOptions: Object.entries({ de: 'Deutsch', es: 'Español', fr: 'Français' }).map(
      ([langCode, label]) => ({ langCode, label }),
    ),
  },
  'classic-film.json': classic(STANDING_WAVE),
  // The video site's own address of the film.
  'web-film.json': film({ ...STANDING_WAVE, src: 'https://youtu.be/standing-wave' }),
  'film-gallery.json': { component: 'VideoPlayerSlideShowComponent', videojs: true, data: GALLERY },
  'film-gallery-classic.json': { component: 'VideoPlayerSlideShowComponent', data: GALLERY },
  'film-gallery-panel.json': { component: 'VideoJSPlayerSlideShowComponentNew', data: GALLERY },
  'film-course.json': { component: 'VideoJsCoursePlayerComponent', data: COURSE },
  'lesson.json': player(undefined, LESSON),
  'lesson-sections.json': player('qoltAudioPlayer', { ...LESSON, chapteringMarkup: writeSections(lesson) }),
  'lesson-text.json': player('driskAudioPlayer', {
    ...LESSON,
    enableSeekControls: true,
    enableSpeedOptions: true,
    enableRepeatAudio: true,
    enableCloseCaptions: true,
    enableTranscript: true,
  }),
  'beats.json': player('newAudioPlayer', {
    ...LESSON,
    title: 'Two notes that beat',
    startTime: BEATS?.begin,
    endTime: COLOUR?.begin,
  }),
  'siren.json': player('contextual', {
    url: 'siren.m4a',
    title: 'A siren drives past',
    transcript:
      'A steady tone comes nearer and grows louder. At the moment when it passes you it drops by about two semitones, and then it fades away.',
  }),
  'slow-beats.json': player('assessment', { url: 'slow-beats.m4a', title: 'Two strings, nearly in tune' }),
  'quarry.json': player('audioClipper', {
    url: 'quarry.m4a',
    title: 'A clap in the quarry',
    enableScaleDivisionPoints: true,
    numberOfDivisionPoints: 5,
  }),
  'openings.json': player('driskAudioPlayer', {
    url: 'ch1.m4a',
    title: 'How the chapters begin',
    data: { list: CHAPTERS.map(({ id, title, audio }) => ({ id, title, audio })) },
    titleField: 'title',
    enableSeekControls: true,
    enableSpeedOptions: true,
    enableRepeatAudio: true,
  }),
  'course.json': {
    component: 'AudioPlaylist',
    url: 'ch1.m4a',
    data: { list: PLAYLIST },
    titleField: 'title',
    childrenField: 'children',
  },
  ...Object.fromEntries(
    Object.entries(SOUNDS).flatMap(([id, title]) => [
      [`hear-${id}.json`, { component: 'AudioHotspot', id: `hear-${id}`, url: `${id}.m4a` }],
      [
        `row-${id}.json`,
        { component: 'AudioButton', id: `row-${id}`, title, src: `${id}.m4a`, duration: 2500 },
      ],
    ]),
  ),
};
