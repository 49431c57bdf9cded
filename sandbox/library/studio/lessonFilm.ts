import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { FOREWORD, LANGUAGES, THREE_TONES } from '../books/waves/lesson/lesson.table.ts';
import { readCaptions, shiftCaptions, writeCaptions } from '../build/captions.ts';
import { cutIntoPieces } from './pieces.ts';
import { ffmpeg, measureSound, speak } from './sound.ts';
import { writeStream } from './streamFiles.ts';

const RATE = 10;
const GROUND = '0x0d2f52';
const SIZES = [
  { height: 360, width: 640, quality: 40, bitsPerSecond: 130_000 },
  { height: 240, width: 426, quality: 40, bitsPerSecond: 90_000 },
  { height: 144, width: 256, quality: 41, bitsPerSecond: 65_000 },
];

/**
 * The lesson as a film that shows its sound: in three sizes, and once more with a foreword that describes it.
 * Each file plays as it is, and in pieces as a stream.
 */
export function filmLesson(book: string, work: string): void {
  const media = join(book, 'media');
  const sound = join(media, 'lesson.m4a');
  const sections = JSON.parse(readFileSync(join(book, 'lesson/sections.json'), 'utf8')) as Section[];
  const captions = readCaptions(readFileSync(join(media, 'lesson-en.vtt'), 'utf8'));

  const picture = join(work, 'lesson.mkv');
  const both = (track: string) => ['-i', picture, '-i', track, '-map', '0:v', '-map', '1:a', '-c:a', 'copy'];
  drawSound(sound, sections, 0, picture, work);
  for (const { height, quality } of SIZES) {
    cutIntoPieces(join(media, `lesson-${height}.mp4`), { 1: `lesson-${height}`, 2: 'lesson-sound' }, [
      ...both(sound),
      '-vf',
      `scale=-2:${height}:flags=area`,
      ...codePicture(quality),
    ]);
  }
  ffmpeg('-ss', '34', '-i', picture, '-frames:v', '1', '-q:v', '4', join(media, 'lesson-poster.jpg'));

  // A soundtrack for those who read the captions: the sounds without the voice.
  const speech = captions.filter(({ text }) => !text.startsWith('['));
  const silence = speech.map(({ begin, end }) => `between(t,${begin},${end + 0.1})`).join('+');
  const quiet = ['-af', `volume=0:enable='${silence}'`, '-c:a', 'aac', '-b:a', '32k'];
  cutIntoPieces(join(media, 'lesson-sounds.m4a'), { 1: 'lesson-sounds' }, ['-i', sound, ...quiet]);

  writeStream(media, 'lesson', {
    seconds: measureSound(sound),
    renditions: SIZES.map((size) => ({ ...size, playlist: `lesson-${size.height}.m3u8` })),
    sounds: [
      { title: 'English', language: 'en', playlist: 'lesson-sound.m3u8' },
      { title: 'Sounds without a voice', language: 'zxx', playlist: 'lesson-sounds.m3u8' },
    ],
    captions: Object.entries(LANGUAGES).map(([language, title]) => {
      const cues = readCaptions(readFileSync(join(media, `lesson-${language}.vtt`), 'utf8'));
      return { title, language, cues };
    }),
  });

  const foreword = join(work, 'foreword.wav');
  const described = join(work, 'described.m4a');
  speak(FOREWORD.text, foreword, FOREWORD.seconds, '-t', String(FOREWORD.seconds), '-ar', '22050');
  const joined = ['-filter_complex', '[0:a][1:a]concat=n=2:v=0:a=1', '-c:a', 'aac', '-b:a', '32k'];
  ffmpeg('-i', foreword, '-i', sound, ...joined, described);
  drawSound(described, sections, FOREWORD.seconds, picture, work);
  const coding = ['-vf', 'scale=-2:240:flags=area', ...codePicture(40), '-movflags', '+faststart'];
  ffmpeg(...both(described), ...coding, join(media, 'lesson-described.mp4'));
  const spoken = { begin: 0, end: FOREWORD.seconds - 0.1, text: FOREWORD.text };
  writeFileSync(
    join(media, 'lesson-described.vtt'),
    writeCaptions([spoken, ...shiftCaptions(captions, FOREWORD.seconds)]),
  );
}

interface Section {
  name: string;
  begin: number;
}

/** The wave of a sound, with the section's name and the running time; the lesson begins after some seconds. */
function drawSound(sound: string, sections: Section[], after: number, target: string, work: string): void {
  const write = (text: string, place: string, when?: string) => {
    const file = join(work, `${text.replaceAll(/\W+/g, '-')}.txt`);
    writeFileSync(file, text);
    return `drawtext=font=Open Sans:fontcolor=white:textfile=${file}:${place}${when ? `:enable='${when}'` : ''}`;
  };
  const names = sections.map(({ name, begin }, index) => {
    const end = sections[index + 1]?.begin ?? 1000;
    const when = `gte(t,${index && begin + after})*lt(t,${end + after})`;
    return write(name, 'x=32:y=26:fontsize=30', when);
  });
  // Three fields that light up with their tones; a question asks about them.
  const { begin, end, tone } = THREE_TONES;
  const fields = [0, 1, 2].flatMap((index) => {
    const box = `drawbox=x=${120 + index * 140}:y=236:w=120:h=72`;
    const shown = `between(t,${begin + after},${end + after})`;
    const from = begin + after + index * tone;
    return [
      `${box}:color=0x5fb7c0:t=3:enable='${shown}'`,
      `${box}:color=0x5fb7c0:t=fill:enable='between(t,${from},${from + tone})'`,
      write(String(index + 1), `x=${180 + index * 140}-tw/2:y=272-th/2:fontsize=34`, shown),
    ];
  });
  const time = `drawtext=font=Open Sans:fontcolor=white:fontsize=30:x=w-tw-32:y=26:text='%{pts\\:gmtime\\:0\\:%M\\\\\\:%S}'`;
  const graph = [
    `[0:a]dynaudnorm=f=150:g=5:m=20,showwaves=s=576x130:mode=cline:rate=${RATE}:colors=white,format=rgba[wave]`,
    `color=${GROUND}:s=640x360:r=${RATE}[ground]`,
    `[ground][wave]overlay=32:84:shortest=1,${[...names, ...fields, time].join(',')}[film]`,
  ];
  const coding = ['-map', '[film]', '-c:v', 'libx264', '-preset', 'ultrafast', '-qp', '0'];
  ffmpeg('-i', sound, '-filter_complex', graph.join(';'), ...coding, target);
}

function codePicture(quality: number): string[] {
  // A piece begins every four seconds, with a whole picture. Pictures that refer to later ones would come late.
  const pieces = ['-g', String(4 * RATE), '-keyint_min', String(4 * RATE), '-sc_threshold', '0', '-bf', '0'];
  return [
    ...pieces,
    '-c:v',
    'libx264',
    '-preset',
    'veryslow',
    '-crf',
    String(quality),
    '-pix_fmt',
    'yuv420p',
  ];
}
