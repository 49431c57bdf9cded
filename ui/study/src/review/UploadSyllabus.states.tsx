import type { ComponentStates } from '@velmora/framework/components';
import { useState } from 'react';

import type { SyllabusExtraction } from '../syllabus/extraction.ts';
import { ExamDates } from './ExamDates.tsx';
import { PickTextbook } from './PickTextbook.tsx';
import { SAMPLE_BOOKS, SAMPLE_SYLLABUS, SAMPLE_TOC } from './sampleReview.ts';
import { SyllabusResultHeader } from './SyllabusResultHeader.tsx';
import { UploadSyllabus, type UploadSyllabusProps } from './UploadSyllabus.tsx';

const getUserCallback = () => ({ userId: 'u1', token: 't' });

const draw = (props: Partial<UploadSyllabusProps> = {}) => (
  <UploadSyllabus
    tenantId="1"
    getUserCallback={getUserCallback}
    extractedData={SAMPLE_SYLLABUS}
    showEditExams
    {...props}
  />
);

const chapters = SAMPLE_TOC.chapters.flatMap(({ number, ...chapter }) =>
  number ? { ...chapter, number } : [],
);

function Dates({ given }: { given: NonNullable<SyllabusExtraction['exams']> }) {
  const [exams, setExams] = useState(given);
  const add = () => setExams([...exams, { id: String(exams.length) }]);
  return <ExamDates exams={exams} chapters={chapters} updateData={setExams} addNewExam={add} />;
}

export const componentStates: ComponentStates[] = [
  {
    component: 'UploadSyllabus',
    states: {
      'to look through': () => draw(),
      'from a classmate': () => draw({ orvixMode: true }),
      'while onboarding': () => draw({ onBoarding: true }),
      'without a school': () => draw({ extractedData: { exams: [], enrollmentData: undefined } }),
    },
  },
  {
    component: 'ExamDates',
    states: {
      'with exams': () => <Dates given={SAMPLE_SYLLABUS.exams!} />,
      'with one that is not complete': () => <Dates given={[{ id: '1' }]} />,
      'without exams': () => <Dates given={[]} />,
    },
  },
  {
    component: 'PickTextbook',
    states: {
      chosen: () => <PickTextbook textbooks={SAMPLE_BOOKS} textbook="1" updateData={() => {}} />,
      missing: () => <PickTextbook textbooks={SAMPLE_BOOKS} textbook="" updateData={() => {}} />,
    },
  },
  {
    component: 'SyllabusResultHeader',
    states: {
      own: () => <SyllabusResultHeader />,
      'while onboarding': () => <SyllabusResultHeader onBoarding />,
      'of a classmate': () => <SyllabusResultHeader orvixMode />,
    },
  },
];
