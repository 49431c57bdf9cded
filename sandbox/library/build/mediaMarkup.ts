import { escapeMarkup } from './markup.ts';

/** What players show along a film. All times are in seconds; places on the picture are in its pixels. */
export interface FilmMarkup {
  /** With the times of the examples in them. */
  sections: { name: string; begin: number; examples?: number[] }[];
  clips?: { id: string; name: string; begin: number; end: number }[];
  /** The size that places on the picture refer to. */
  picture?: { width: number; height: number };
  pauses?: number[];
  buttons?: ScreenButton[];
  questions?: Question[];
  notes?: { begin: number; end: number; text: string }[];
  /** Areas with a note that shows while the pointer is over them, and links; their places are in percent. */
  areas?: (Area & { note: Area & { begin: number; end: number; text: string } })[];
  links?: (Area & { begin: number; end: number; link: string })[];
  /** Markup for the film with audio description, whose times differ. */
  described?: Pick<FilmMarkup, 'sections' | 'clips' | 'questions' | 'notes'>;
}

interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface ScreenButton extends Partial<Area> {
  kind: 'left' | 'right' | 'Main' | 'Custom';
  text: string;
  /** When a button of the kind "Custom" shows, and where it leads. */
  begin?: number;
  end?: number;
  leadsTo?: number;
}

/** Answers are words, or rectangles on the picture. Each plays its own stretch of the film. */
interface Question {
  text: string;
  mandatory?: boolean;
  begin: number;
  end: number;
  /** Where the film goes on. */
  goesOn?: number;
  answers: ({ begin: number; end: number } & ({ text: string } | { place: Area }))[];
  buttons?: ScreenButton[];
}

/** Named sections in the markup that players read: hours, minutes, seconds and milliseconds. */
export function writeSections(sections: FilmMarkup['sections']): string {
  return writeMarkup({ sections });
}

export function writeMarkup(markup: FilmMarkup): string {
  const { picture, pauses = [], buttons = [], areas = [], links = [], described } = markup;
  const clipNavigation = [
    ...pauses.map((pause) => write('pauseTime', { starttime: pause })),
    ...buttons.map(writeButton),
  ];
  const frame = { videoWidth: String(picture?.width), videoHeight: String(picture?.height) };
  return write(
    'navigation',
    {},
    ...writeRendition(markup, picture),
    ...(clipNavigation.length > 0 ? [write('clipnav', frame, ...clipNavigation)] : []),
    ...areas.map(({ note, ...area }) =>
      write('annotation', place(area), write('note', { text: note.text, ...place(note), ...stretch(note) })),
    ),
    ...links.map((one) =>
      write('annotate', { ...place(one), link: one.link, target: '_blank', ...stretch(one) }),
    ),
    ...(described ? [write('audiodescription', {}, ...writeRendition(described, picture))] : []),
  );
}

function writeRendition(
  { sections, clips = [], questions = [], notes = [] }: NonNullable<FilmMarkup['described']>,
  picture: FilmMarkup['picture'],
): string[] {
  return [
    ...sections.map(({ name, begin, examples = [] }) =>
      write('section', { name }, ...[begin, ...examples].map((time) => `<time>${toTime(time)}</time>`)),
    ),
    ...clips.map(({ id, name, begin, end }) =>
      write('clip', { id, name }, `<in>${toTime(begin)}</in>`, `<out>${toTime(end)}</out>`),
    ),
    ...questions.map((question) => writeQuestion(question, picture)),
    ...(notes.length > 0
      ? [
          write(
            'notations',
            {},
            ...notes.map((note) => write('notation', stretch(note), `<text>${note.text}</text>`)),
          ),
        ]
      : []),
  ];
}

function writeQuestion(question: Question, picture: FilmMarkup['picture']): string {
  const { text, mandatory, goesOn, answers, buttons = [] } = question;
  // One that is answered on the picture is also put there, and has no text of its own.
  const isOnPicture = answers.some((answer) => 'place' in answer);
  const attributes = {
    mandatory: mandatory ? 'yes' : 'no',
    ...stretch(question),
    ...(goesOn === undefined ? {} : { jumptime: goesOn }),
    question: isOnPicture ? undefined : text,
    videowidth: String(picture?.width),
    videoheight: String(picture?.height),
  };
  const written = answers.map((answer) =>
    'text' in answer
      ? write('answer', { answer: answer.text, ...stretch(answer) })
      : write('rectangle', { ...findMiddle(answer.place), ...stretch(answer) }),
  );
  const ways = buttons.map(({ text: value, begin, end, leadsTo }) =>
    write('button', { prop: 'Custom', value, showtime: begin, hidetime: end, seektime: leadsTo }),
  );
  return write('conceptcheck', attributes, ...written, ...ways);
}

/** Shapes are placed by their middle, which players read from one field or the other. */
function findMiddle({ x, y, width, height }: Area) {
  const middle = String(x + width / 2);
  return {
    xvalue: middle,
    xoffset: middle,
    yvalue: String(y + height / 2),
    width: String(width),
    height: String(height),
  };
}

function writeButton({ kind, text, begin, end, leadsTo, ...area }: ScreenButton): string {
  const times = { showTime: begin, endTime: end, backbtnseektime: leadsTo };
  const colours = { bgcolor: '#ffffff', fgcolor: '#0d2f52' };
  return write('button', { prop: kind, value: text, ...pixels(area), ...colours, ...times });
}

const place = ({ x, y, width, height }: Area) => ({
  x: String(x),
  y: String(y),
  width: String(width),
  height: String(height),
});

const pixels = ({ x = 0, y = 0, width, height }: Partial<Area>) => ({
  xvalue: String(x),
  yvalue: String(y),
  ...(width ? { width: String(width) } : {}),
  ...(height ? { height: String(height) } : {}),
});

const stretch = ({ begin, end }: { begin: number; end: number }) => ({ starttime: begin, endtime: end });

/** Numbers among the attributes are times. */
function write(
  name: string,
  attributes: Record<string, string | number | undefined>,
  ...children: string[]
): string {
  const written = Object.entries(attributes).flatMap(([key, value]) =>
    value === undefined
      ? []
      : [` ${key}="${typeof value === 'number' ? toTime(value) : escapeMarkup(value)}"`],
  );
  return `<${name}${written.join('')}>${children.join('')}</${name}>`;
}

function toTime(seconds: number): string {
  return new Date(seconds * 1000).toISOString().slice(11, 23).replace('.', ':');
}
