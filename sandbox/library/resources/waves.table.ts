import type { BookResource, ResourceTopic } from '../manifest.ts';

const FOLDER = '{service}/library/resources';
const EVERYONE = ['student', 'teacher'];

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

/** One resource of every kind that the panel knows. */
export const WAVES_RESOURCES: ResourceTopic[] = [
  {
    name: 'Study material',
    subtopic: [
      resource('formula-sheet.pdf', {
        name: 'Formulas on one page',
        fileType: 'pdf',
        contentTypeValue: 'document',
      }),
      resource('scale-of-sounds.svg', {
        name: 'A scale of sounds, to print',
        fileType: 'svg',
        contentTypeValue: 'picture',
        pageId: '13',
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
    ],
  },
  {
    name: 'Try it on the screen',
    subtopic: [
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
    ],
  },
  {
    name: 'For instructors',
    limitByRoles: ['teacher'],
    subtopic: [
      resource('teaching-notes.pdf', {
        name: 'Notes for the lessons',
        fileType: 'pdf',
        contentTypeValue: 'document',
        limitByRoles: ['teacher'],
      }),
    ],
  },
];
