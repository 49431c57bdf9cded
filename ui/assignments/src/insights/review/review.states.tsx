import type { ComponentStates } from '@velmora/framework/components';

import { ReviewComponent } from './ReviewComponent.tsx';

const question = (questionId: string, status: string) => ({
  questionId,
  status,
  questionStem: 'What does a wave carry from place to place?',
  options: [
    { id: 'a', value: 'a', label: 'Water' },
    { id: 'b', value: 'b', label: 'Energy', correct: true },
  ],
  selectedOptions: [{ id: 'a' }],
});
const topic = (chapterTitle: string, status: string) => ({
  name: 'Summary and exercises',
  chapterTitle,
  assignments: [{ assignmentName: 'Waves', assignmentId: 1, questions: [question(chapterTitle, status)] }],
});
const DATA = [
  {
    id: 'Needs review',
    label: 'Needs review',
    topics: [topic('1 Waves', 'needsreview'), topic('2 Sound', 'needsreview')],
  },
  { id: 'Okay', label: 'Okay', topics: [] },
  { id: 'Great', label: 'Great', topics: [topic('3 Music', 'great')] },
];

export const componentStates: ComponentStates = {
  component: 'ReviewComponent',
  states: {
    'topics by how sure a student is': () => <ReviewComponent headerTitle="Review" data={DATA} />,
    'nothing yet': () => (
      <ReviewComponent headerTitle="Review" data={DATA.map((section) => ({ ...section, topics: [] }))} />
    ),
  },
};
