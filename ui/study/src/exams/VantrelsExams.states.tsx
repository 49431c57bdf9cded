import type { ComponentStates } from '@velmora/framework/components';

import { readDay, writeDay } from '../plan/days.ts';
import type { ExamRecord } from '../services/examRecord.ts';
import { DeleteExamModal } from './DeleteExamModal.tsx';
import { ExamForm, type ExamFormProps } from './ExamForm.tsx';
import { ExamList } from './ExamList.tsx';
import { ExamModal } from './ExamModal.tsx';
import { OnBoarding } from './OnBoarding.tsx';
import { StudyHelpBanner } from './StudyHelpBanner.tsx';
import { SyllabusUploadPrompt } from './SyllabusUploadPrompt.tsx';

const chapters = ['Waves', 'Sound', 'Making music'].map((title, index) => ({
  id: String(index),
  title,
  number: index + 1,
}));

const exam = (id: string, name: string, offset: number, count: number): ExamRecord => {
  const day = readDay(writeDay(new Date()))!;
  day.setDate(day.getDate() + offset);
  return { id, name, date: writeDay(day), chapters: chapters.slice(0, count) };
};

const EXAMS = [
  exam('1', 'Final exam', 60, 3),
  exam('2', 'Midterm exam', 0, 2),
  exam('3', 'A laboratory report that has to be handed in and defended', 9, 3),
  exam('4', 'First test', -20, 1),
];

const form = {
  env: 'stage',
  channelId: 'physics',
  getUserCallback: () => ({ userId: 'u', token: 't' }),
  chapters,
  setExams: () => {},
  vantrelsApi: true,
} satisfies ExamFormProps;

const list = (examsPeriod: boolean) => (
  <ExamList env="stage" exams={EXAMS} examsPeriod={examsPeriod} setEditableModalData={() => {}} />
);

export const componentStates: ComponentStates[] = [
  {
    component: 'ExamList',
    states: {
      exams: () => list(false),
      'while exams are near': () => list(true),
      'with little room': () => <div style={{ width: 290 }}>{list(true)}</div>,
    },
  },
  {
    component: 'ExamForm',
    states: {
      'for a new exam': () => <ExamForm {...form} />,
      'for one that is there': () => <ExamForm {...form} data={EXAMS[1]} />,
      'while onboarding': () => <ExamForm {...form} onBoarding />,
      'in a dialog': () => <ExamModal {...form} open exam={EXAMS[1]} closeModal={() => {}} />,
      'while nobody is signed in': () => (
        <ExamModal {...form} open getUserCallback={undefined} closeModal={() => {}} />
      ),
      'to be deleted': () => (
        <DeleteExamModal open deleteInProgress={false} hasFailed onConfirm={() => {}} onClose={() => {}} />
      ),
    },
  },
  {
    component: 'VantrelsExams',
    states: {
      'while onboarding': () => (
        <OnBoarding host={{ ...form, onBoarding: true }} form={form} onPlanSaved={() => {}} />
      ),
      'without exams': () => (
        <StudyHelpBanner title="Be ready for your exams" description={<SyllabusUploadPrompt />} />
      ),
    },
  },
];
