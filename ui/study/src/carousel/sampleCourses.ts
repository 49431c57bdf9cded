import type { CourseData, CourseRecommendations, StudyCourse } from '../services/courses.ts';

const course = (courseName: string, title: string, facts: Partial<StudyCourse> = {}): StudyCourse => ({
  courseName,
  title,
  actions: [
    { number: 24, text: 'videos' },
    { number: 12, text: 'questions' },
  ],
  popularTopics: [
    { topicTitle: 'Two kinds of waves', url: `/${courseName}/waves` },
    { topicTitle: 'The speed of a wave', url: `/${courseName}/speed` },
  ],
  ...facts,
});

/** A drawing that every page can show without asking anybody. */
const SAMPLE_PICTURE =
  'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 16"%3E%3Cpath fill="%230b5c7a" d="M0 0h32v16H0z"/%3E%3C/svg%3E';

const amara = { name: 'Amara Diallo', image: SAMPLE_PICTURE };

export const SAMPLE_COURSES: CourseData = {
  courses: [
    course('physics', 'Physics', { tutor: amara, source: 'Recent' }),
    course('chemistry', 'Chemistry', { tutor: amara, source: 'Book Mapping' }),
    course('calculus', 'Calculus I'),
    course('linear-algebra', 'Linear algebra', { comingSoon: true, actions: [], popularTopics: [] }),
    course('writing', 'Academic writing and how to quote what others have found before you'),
  ],
  groups: [
    { name: 'Science', vantrels: ['physics', 'chemistry'] },
    { name: 'Mathematics', vantrels: ['calculus', 'linear-algebra'] },
  ],
};

export const SAMPLE_RECOMMENDATIONS: CourseRecommendations = {
  jumpBackIn: [
    {
      assetId: 'a1',
      topicTitle: 'Two kinds of waves',
      chapterTitle: 'Waves',
      thumbUrl: SAMPLE_PICTURE,
      topicDuration: '12:40',
      numOfAssets: 3,
    },
    { assetId: 'a2', topicTitle: 'Echoes', chapterTitle: 'Sound', numOfAssets: 1 },
  ],
  recommendedNext: [
    {
      assetId: 'b1',
      type: 'EXAM_PREP',
      topicTitle: 'Practice: Waves',
      chapterTitle: 'Waves',
      numOfAssets: 8,
    },
  ],
};

export const SAMPLE_FIRST_STEPS: CourseRecommendations = {
  startWithTopics: [
    {
      assetId: 'c1',
      assetType: 'video-stream',
      assetContentType: 'concept',
      topicTitle: 'Two kinds of waves',
      chapterTitle: 'Waves',
      thumbUrl: SAMPLE_PICTURE,
      assetMetadata: { views: 120, rank: 0, comments: 3 },
    },
    {
      assetId: 'c2',
      assetType: 'multiple-choice',
      assetContentType: 'practice',
      assetTitle: '<p>Which of these waves is <i>transverse</i>?</p>',
      assetMetadata: { views: 48, rank: 5 },
    },
  ],
};
