import { type FilmMarkup, writeMarkup } from '../../build/mediaMarkup.ts';
import { FOREWORD, LANGUAGES, THREE_TONES } from './lesson/lesson.table.ts';
import sections from './lesson/sections.json' with { type: 'json' };

/** A film as players read it. Addresses are relative to the book's media folder. */
export interface SampleFilm {
  title: string;
  alt: string;
  src: string;
  srcType: string;
  thumbnail?: { src: string };
  transcript?: { src: string; title: string; label: string; lang: string; trackKind?: string }[];
  resolutions?: { src: string; label: string }[];
  resolution?: string;
  audioDescriptions?: { src: string; label: string; srcType?: string }[];
  duration?: number;
  chapteringMarkup?: string;
  frameRate?: string;
  vr360Format?: boolean;
}

/** The three fields in the picture. */
const FIELDS = [0, 1, 2].map((index) => ({ x: 120 + index * 140, y: 236, width: 120, height: 72 }));

const [, BEATS = { begin: 0 }, COLOUR = { begin: 0 }, SIREN = { begin: 0 }] = sections;

const EXAMPLES: Record<string, number[]> = {
  'A note is a number': [9, 20, 31],
  'Two notes that beat': [43, 69],
};

/** What can be heard at a time of the lesson, `after` seconds later where a foreword stands in front. */
const describe = (after: number): NonNullable<FilmMarkup['described']> => ({
  sections: sections.map(({ name, begin }, index) => ({
    name,
    begin: index === 0 ? 0 : begin + after,
    examples: (EXAMPLES[name] ?? []).map((time) => time + after),
  })),
  clips: [
    { id: 'beats', name: 'Two notes that beat', begin: BEATS.begin + after, end: COLOUR.begin + after },
    { id: 'siren', name: 'A siren drives past', begin: SIREN.begin + after, end: 132 + after },
  ],
  notes: [
    { begin: 9 + after, end: 13 + after, text: 'This A has a frequency of <b>220 Hz</b>.' },
    { begin: 20 + after, end: 24 + after, text: 'One octave higher: <b>440 Hz</b>.' },
    { begin: 117 + after, end: 125 + after, text: 'The pitch falls by about <i>two semitones</i>.' },
  ],
});

const ask = (after: number): FilmMarkup['questions'] => [
  {
    text: 'Before you listen: which of these is a number of swings in a second?',
    begin: 0,
    end: 1,
    goesOn: 1,
    // The film itself tells it.
    answers: ['The pitch', 'The loudness'].map((text) => ({ text, begin: 1, end: 1 })),
  },
  {
    text: 'Which of the three tones was the <b>highest</b>?',
    mandatory: true,
    begin: Math.ceil(THREE_TONES.begin + 3 * THREE_TONES.tone) + after,
    end: THREE_TONES.end + after,
    goesOn: THREE_TONES.end + after,
    // Each answer plays its tone, and the next begins where it ends.
    answers: FIELDS.map((place, index) => ({ place, begin: 32 + index + after, end: 33 + index + after })),
    buttons: [
      {
        kind: 'Custom',
        text: 'Listen again',
        begin: 34 + after,
        end: THREE_TONES.end + after,
        leadsTo: 31 + after,
      },
    ],
  },
  {
    text: 'How many beats in a second do 440 and 442 hertz make?',
    begin: 58 + after,
    end: 59 + after,
    goesOn: 64 + after,
    answers: [
      { text: 'One', begin: 43 + after, end: 49 + after },
      { text: 'Two', begin: 58 + after, end: 64 + after },
      { text: '882', begin: 36 + after, end: 43 + after },
    ],
  },
];

const INTERACTIVE: FilmMarkup = {
  ...describe(0),
  picture: { width: 640, height: 360 },
  pauses: [79],
  buttons: [
    { kind: 'left', text: '<', x: 16, y: 160, width: 32, height: 32 },
    { kind: 'right', text: '>', x: 592, y: 160, width: 32, height: 32 },
    { kind: 'Main', text: 'Contents', x: 16, y: 250, width: 96, height: 32 },
    {
      kind: 'Custom',
      text: 'Hear it again',
      x: 470,
      y: 256,
      width: 140,
      height: 32,
      begin: 50,
      end: 58,
      leadsTo: 43,
    },
  ],
  areas: [
    {
      x: 5,
      y: 23,
      width: 90,
      height: 37,

      note: { x: 20, y: 62, width: 60, height: 12, begin: 43, end: 64, text: 'Each bulge is one beat.' },
    },
  ],
  links: [
    {
      x: 62,
      y: 66,
      width: 33,
      height: 12,
      begin: 125,
      end: 136,
      link: 'https://waves.velmora.example/doppler',
    },
  ],
  described: describe(FOREWORD.seconds),
};

const track = (src: string, lang: string, title: string) => ({ src, title, label: title, lang });
const rendition = (height: number) => ({ src: `lesson-${height}.mp4`, label: `${height}p` });

/** The lesson as a film. */
export const LESSON_FILM: SampleFilm = {
  title: 'Four things to hear',
  alt: 'A white line that swings with the sound of the lesson',
  src: 'lesson-360.mp4',
  srcType: 'video/mp4',
  thumbnail: { src: 'lesson-poster.jpg' },
  transcript: [
    ...Object.entries(LANGUAGES).map(([lang, title]) => track(`lesson-${lang}.vtt`, lang, title)),
    track('lesson-en.vtt', 'en', 'English Transcript'),
    { ...track('lesson-described.vtt', 'en', 'English, described'), trackKind: 'descriptions' },
  ],
  resolutions: [360, 240, 144].map(rendition),
  resolution: '360p',
  audioDescriptions: [{ src: 'lesson-described.mp4', label: 'English, described', srcType: 'video/mp4' }],
  duration: 140,
  chapteringMarkup: writeMarkup({ ...describe(0), described: describe(FOREWORD.seconds) }),
};

/** With buttons, links and notes on the picture, and a time at which it pauses. */
export const LESSON_WITH_BUTTONS = writeMarkup(INTERACTIVE);

/** The same with questions in it. */
export const LESSON_WITH_QUESTIONS = writeMarkup({
  ...INTERACTIVE,
  questions: ask(0),
  described: { ...describe(FOREWORD.seconds), questions: ask(FOREWORD.seconds) },
});

/** The lesson in pieces, which brings its captions, sizes and soundtracks along. */
export const LESSON_STREAM: SampleFilm = {
  title: LESSON_FILM.title,
  alt: LESSON_FILM.alt,
  src: 'lesson.m3u8',
  srcType: 'application/x-mpegURL',
  thumbnail: LESSON_FILM.thumbnail,
  duration: LESSON_FILM.duration,
  chapteringMarkup: LESSON_FILM.chapteringMarkup,
};

const short = (name: string, title: string, alt: string, facts: Partial<SampleFilm> = {}): SampleFilm => ({
  title,
  alt,
  src: `${name}.mp4`,
  srcType: 'video/mp4',
  ...facts,
});

const spoken = (name: string) => ({
  thumbnail: { src: `${name}.jpg` },
  transcript: [track(`${name}.vtt`, 'en', 'English')],
});

export const STANDING_WAVE = short(
  'standing-wave',
  'A wave that goes nowhere',
  'Two thin waves and the thick wave that they add up to',
  {
    thumbnail: { src: '../images/standing-poster.svg' },
    transcript: [track('standing-wave.vtt', 'en', 'English')],
    resolutions: [{ src: 'standing-wave.mp4', label: '360p' }],
    resolution: '360p',
    audioDescriptions: [
      { src: 'standing-wave-described.mp4', label: 'English, described', srcType: 'video/mp4' },
    ],
    frameRate: '25',
  },
);

export const POND = short('pond', 'Rings that cross', 'Rings on a pond', spoken('pond'));
export const ROPE = short(
  'rope',
  'A pulse comes back',
  'A pulse on a rope that is tied to a wall',
  spoken('rope'),
);

/** Every frame shows its number. */
export const FRAMES = short('frames', 'Frame by frame', 'The number of each frame', { frameRate: '25' });
/** More than twelve minutes of a still picture with the running time. */
export const LONG = short('long', 'A long wait', 'The running time');
export const HORIZON = short('horizon', 'All around you', 'A meadow under a starry sky', {
  vr360Format: true,
});
