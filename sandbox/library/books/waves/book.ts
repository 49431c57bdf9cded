import type { EpubSource, PageSource } from '../../build/epubSource.ts';
import { TEXTBOOK_STYLE } from '../../build/textbookStyle.ts';
import { drawPlate } from '../../resources/plate.ts';
import { anatomy, kinds, pulse, superposition } from './figures/chapter1.ts';
import { decibels, pitch, sonar, sound } from './figures/chapter2.ts';
import { doppler, harmonics, pipes, timbre } from './figures/chapter3.ts';
import { keyboard } from './figures/listening.ts';
import { cover, openers, standingPoster } from './figures/plates.ts';
import { MEDIA_RECORDS } from './mediaRecords.ts';
import { PICTURE_RECORDS, PLATE_PICTURES, plateScale } from './plates.ts';

const PAGES: PageSource[] = [
  { file: 'cover', title: 'Cover', label: 'Cover', bodyClass: 'cover' },
  { file: 'about', title: 'About this book', label: 'i' },
  { file: 'ch1', title: '1 Waves', bodyClass: 'opener' },
  { file: 'ch1-what', title: '1.1 A disturbance that travels', level: 2 },
  { file: 'ch1-kinds', title: '1.2 Two kinds of waves', level: 2 },
  { file: 'ch1-anatomy', title: '1.3 The measures of a wave', level: 2 },
  { file: 'ch1-speed', title: '1.4 The speed of a wave', level: 2 },
  { file: 'ch1-string', title: '1.5 Tight, light and fast', level: 2 },
  { file: 'ch1-meeting', title: '1.6 When waves meet', level: 2 },
  { file: 'ch1-exercises', title: 'Summary and exercises', level: 2 },
  { file: 'ch2', title: '2 Sound', bodyClass: 'opener' },
  { file: 'ch2-pressure', title: '2.1 Waves of pressure', level: 2 },
  { file: 'ch2-speed', title: '2.2 How fast is sound?', level: 2 },
  { file: 'ch2-pitch', title: '2.3 High and low', level: 2 },
  { file: 'ch2-loudness', title: '2.4 Loud and soft', level: 2 },
  { file: 'ch2-echo', title: '2.5 Echoes that see', level: 2 },
  { file: 'ch2-lab', title: '2.6 Laboratory: clap with the echo', level: 2 },
  { file: 'ch2-exercises', title: 'Summary and exercises', level: 2 },
  { file: 'ch3', title: '3 Making music', bodyClass: 'opener' },
  { file: 'ch3-standing', title: '3.1 Waves that stand still', level: 2 },
  { file: 'ch3-strings', title: '3.2 Strings', level: 2 },
  { file: 'ch3-pipes', title: '3.3 Pipes', level: 2 },
  { file: 'ch3-timbre', title: '3.4 The colour of a sound', level: 2 },
  { file: 'ch3-doppler', title: '3.5 A siren drives past', level: 2 },
  { file: 'ch3-exercises', title: 'Summary and exercises', level: 2 },
  { file: 'ear-lesson', title: 'Listening room' },
  { file: 'ear-beats', title: 'Tune by ear', level: 2 },
  { file: 'ear-echo', title: 'Measure an echo', level: 2 },
  { file: 'ear-notes', title: 'A shelf of sounds', level: 2 },
  { file: 'ear-course', title: 'The book to listen to', level: 2 },
  { file: 'cinema', title: 'Cinema' },
  { file: 'films', title: 'Films', level: 2 },
  { file: 'film-galleries', title: 'Films side by side', level: 2 },
  { file: 'sand', title: 'Sand that shows sound' },
  { file: 'two-waves', title: 'Two waves, drawn by you' },
  { file: 'answers', title: 'Answers' },
  { file: 'tools', title: 'Tools: powers, roots and logarithms' },
  { file: 'notes', title: 'Notes' },
  { file: 'reading', title: 'Further reading' },
  { file: 'glossary', title: 'Glossary' },
  { file: 'index', title: 'Index' },
];

/** Pages that only links or other pages lead to. */
const ASIDES: PageSource[] = [
  { file: 'solution-pulses', title: 'A crest meets a trough', isAside: true },
  { file: 'two-waves-still', title: 'Two waves, drawn by you', isAside: true },
];

/** The page after the front matter is number 1. */
const NUMBERED = [...PAGES.map((page, index) => ({ label: String(index - 1), ...page })), ...ASIDES];

export const waves: EpubSource = {
  ...TEXTBOOK_STYLE,
  folder: import.meta.dirname,
  version: '3.0',
  root: 'OPS/',
  identifier: 'urn:uuid:8d0d1f6a-7d55-4a43-9a67-3b7f4b0f3a01',
  title: 'Waves and Sound: A First Course',
  author: 'Mara Lindqvist, Tomás Ferreira',
  language: 'en',
  anchor: 'data-contenturn',
  pages: NUMBERED,
  images: {
    'cover.svg': cover(),
    'anatomy.svg': anatomy(),
    'decibels.svg': decibels(),
    'doppler.svg': doppler(),
    'harmonics.svg': harmonics(),
    'keyboard.svg': keyboard(),
    'kinds.svg': kinds(),
    'pipes.svg': pipes(),
    'plate.png': drawPlate(),
    'plate-scale.svg': plateScale(),
    'pitch.svg': pitch(),
    'pulse.svg': pulse(),
    'sonar.svg': sonar(),
    'sound.svg': sound(),
    'standing-poster.svg': standingPoster(),
    'superposition.svg': superposition(),
    'timbre.svg': timbre(),
    ...Object.fromEntries(openers.map((draw, index) => [`opener-${index + 1}.svg`, draw()])),
  },
  lateImages: PLATE_PICTURES,
  fallbacks: { 'text/two-waves.xhtml': 'text/two-waves-still.xhtml' },
  records: { ...MEDIA_RECORDS, ...PICTURE_RECORDS },
  layout: { height: 0, width: 0, versoStart: 0 },
};
