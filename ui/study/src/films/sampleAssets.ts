import type { StudyAsset } from '../assets/studyAsset.ts';

const PICTURE =
  'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 9"%3E%3Cpath fill="%230b5c7a" d="M0 0h16v9H0z"/%3E%3C/svg%3E';

export const SAMPLE_FILM: StudyAsset = {
  id: 'physics-strings-1',
  type: 'video-stream',
  vantrelsUrl: '/physics/learn/making-music/strings',
  params: {
    title: 'How a string finds its note',
    url: '/none.mp4',
    thumbUrl: PICTURE,
    duration: '4:35',
    metadata: { views: 120, rank: 12, comments: 3 },
  },
  creator: { name: 'Amara Diallo', thumb: PICTURE },
  locationData: { chapterTitle: 'Making music', topicTitle: 'Strings', topicId: 'strings' },
};

const markUp = (rtext: string) => ({ params: { rtext } });

export const SAMPLE_QUESTION: StudyAsset = {
  id: 'physics-strings-3',
  type: 'multiple-choice',
  vantrelsUrl: '/physics/learn/making-music/strings',
  params: {
    title: 'Strings',
    question: markUp(
      '<p>A string of the length <i>L</i> sounds its lowest note. How long is the wave on it?</p>',
    ),
    answers: ['2 <i>L</i>', '<i>L</i>', 'Half of <i>L</i>'].map((text, index) => ({
      answer: { id: `answer-${index + 1}`, ...markUp(text) },
    })),
  },
};

export const SAMPLE_OPEN_QUESTION: StudyAsset = {
  ...SAMPLE_QUESTION,
  type: 'simple-questions',
  params: { question: markUp('Why does a bottle sound higher when you pour water into it?') },
};
