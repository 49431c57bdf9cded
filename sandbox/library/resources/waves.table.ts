import type { BookResource, ResourceTopic } from '../manifest.ts';

const FOLDER = '{service}/library/resources';
const EVERYONE = ['student', 'teacher'];
const TEACHERS = ['teacher'];

type Facts = Pick<BookResource, 'name' | 'fileType' | 'contentTypeValue'> & Partial<BookResource>;

/** A resource whose file lies in the built library. */
function resource(file: string, facts: Facts): BookResource {
  return {
    url: `${FOLDER}/${file}`,
    downloadLink: `${FOLDER}/${file}`,
    pageId: '',
    isDownloadable: true,
    sizeInMB: 0.1,
    limitByRoles: EVERYONE,
    ...facts,
  };
}

/** A link, which has nothing to download. */
function link(url: string, contentTypeValue: string, name: string, pageId = ''): BookResource {
  return {
    name,
    fileType: 'link',
    contentTypeValue,
    url,
    downloadLink: '',
    pageId,
    isDownloadable: false,
    sizeInMB: 0,
    limitByRoles: EVERYONE,
  };
}

const document = (name: string, more: Partial<BookResource> = {}): Facts => ({
  name,
  fileType: 'pdf',
  contentTypeValue: 'document',
  ...more,
});

/** Written when it is asked for, since its dates are to come. */
function syllabus(file: string, name: string): BookResource {
  const address = `{service}/syllabus/samples/${file}`;
  const fileType = file.replace(/^.*\./, '');
  return { ...resource(file, document(name, { fileType })), url: address, downloadLink: address };
}

/** Resources of every kind that the panel knows; `pageId` is the printed number of the page they belong to. */
export const WAVES_RESOURCES: ResourceTopic[] = [
  {
    name: 'Study material',
    subtopic: [
      resource('formula-sheet.pdf', document('Formulas on one page')),
      {
        name: 'Worksheets',
        subtopic: [
          resource('worksheet-1.pdf', document('Worksheet 1: a rope and a clock', { pageId: '5' })),
          resource('worksheet-2.pdf', document('Worksheet 2: how far is the storm?', { pageId: '11' })),
          resource(
            'worksheet-answers.pdf',
            document('Answers to both worksheets', { limitByRoles: ['Teacher'] }),
          ),
        ],
      },
      resource('scale-of-sounds.svg', {
        name: 'A scale of sounds, to print',
        fileType: 'svg',
        contentTypeValue: 'picture',
        pageId: '13',
      }),
      resource('sand-on-a-plate.png', {
        name: 'Sand on a swinging plate',
        fileType: 'png',
        contentTypeValue: 'image',
        pageId: '18',
      }),
      resource('a-440.m4a', {
        name: 'The tuning note A',
        fileType: 'm4a',
        contentTypeValue: 'audio',
        pageId: '12',
      }),
      resource('standing-wave.mp4', {
        name: 'Film: a standing wave',
        fileType: 'mp4',
        contentTypeValue: 'video',
        pageId: '18',
      }),
      // Only to be watched online.
      resource('standing-wave-described.mp4', {
        name: 'The same film with a description',
        fileType: 'mp4',
        contentTypeValue: 'video',
        pageId: '18',
        downloadLink: '',
        isDownloadable: false,
        sizeInMB: 0.2,
      }),
    ],
  },
  {
    name: 'Syllabus',
    subtopic: [
      syllabus('phys-110-syllabus.pdf', 'Syllabus of PHYS 110'),
      syllabus('phys-110-syllabus.docx', 'Syllabus of PHYS 110, to edit'),
      syllabus('phys-110-without-exams.pdf', 'Syllabus of PHYS 110, without exams'),
      syllabus('phys-110-reading.pdf', 'Reading list of PHYS 110'),
      syllabus('phys-110-scanned.pdf', 'Syllabus of PHYS 110, scanned'),
    ],
  },
  {
    name: 'Try it on the screen',
    subtopic: [
      resource('quiz.html', {
        name: 'Quiz: waves in six questions',
        fileType: 'html',
        contentTypeValue: 'quiz',
      }),
      resource('ripple-tank.zip', {
        name: 'Ripple tank',
        fileType: 'zip',
        contentTypeValue: 'zip',
        url: `${FOLDER}/ripple-tank.html`,
        pageId: '7',
      }),
      resource('tone-lab.html', {
        name: 'Tone laboratory',
        fileType: 'html',
        contentTypeValue: 'interactive',
        pageId: '21',
      }),
      resource('echo-measurements.csv', {
        name: 'Measurements of the echo laboratory',
        fileType: 'csv',
        contentTypeValue: 'misc',
        pageId: '15',
      }),
    ],
  },
  {
    name: 'Links',
    subtopic: [
      link('https://waves.northfield.example/sounds', 'weblink', 'Sounds and films of this book'),
      link('https://waves.northfield.example/bats', 'weblink', 'A bat, ten times slower', '14'),
      link('OPS/text/ch2-speed.xhtml', 'internallink', 'Table: the speed of sound'),
      link('OPS/text/ear-lesson.xhtml', 'internallink', 'Listen to beats and harmonics', '21'),
    ],
  },
  {
    name: 'For instructors',
    limitByRoles: TEACHERS,
    subtopic: [resource('teaching-notes.pdf', document('Notes for the lessons', { limitByRoles: TEACHERS }))],
  },
];
