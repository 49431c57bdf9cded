import type { ComponentStates } from '@velmora/framework/components';
import { dateTimeUtils } from '@velmora/framework/dates';

import { SAMPLE_CONTENTS, SAMPLE_QUESTIONS, SAMPLE_TITLE_CONFIG } from '../contents/sampleContents.ts';
import { ChapterContentProvider } from '../contents/treeContext.tsx';
import { useAuthoringTexts } from '../texts/index.ts';
import { AssignmentContentPicker } from './AssignmentContentPicker.tsx';
import { AssignmentForm } from './AssignmentForm.tsx';
import { AssignmentsLayout } from './AssignmentsLayout.tsx';
import { summarizeContent } from './contentSummary.ts';
import type { AssignmentFormProps } from './formProps.ts';

const EDITED = { dueDate: '2126-03-09', assignmentName: 'Sound', chapters: ['c2', 's4', 's5'] };

export const componentStates: ComponentStates[] = [
  {
    component: 'AssignmentForm',
    states: {
      'a new assignment': () => <Form mode="create" />,
      'a known one': () => <Form mode="edit" initialValues={EDITED} sections={['2']} />,
      'one whose name is taken': () => (
        <Form mode="edit" initialValues={{ ...EDITED, assignmentName: 'Waves' }} />
      ),
    },
  },
  {
    component: 'AssignmentContentPicker',
    states: {
      'part of a chapter': () => <Picker chapters={['s4']} />,
      'content without questions': () => <Picker chapters={['c3', 's6']} problem="noQuestions" />,
    },
  },
];

function Form(props: Pick<AssignmentFormProps, 'mode' | 'initialValues' | 'sections'>) {
  const texts = useAuthoringTexts();
  return (
    <AssignmentsLayout variant="single">
      <AssignmentForm
        {...props}
        textInfo={texts}
        sectionsPrefix={texts.sectionsPrefix}
        tocData={SAMPLE_CONTENTS}
        chapterMcqMapping={SAMPLE_QUESTIONS}
        timeZoneOptions={dateTimeUtils.buildTimeZoneOptions()}
        config={{
          showTimeZoneField: true,
          showBackNav: true,
          generateTitleOnContentConfirm: props.mode === 'create',
          existingAssignmentTitles: ['Waves'],
          titleValidationConfig: SAMPLE_TITLE_CONFIG,
        }}
        actions={[
          { text: texts.cancelLabel, variant: 'cancel', callback: () => {} },
          { text: texts.saveLabel, variant: 'save', callback: () => {} },
        ]}
      />
    </AssignmentsLayout>
  );
}

function Picker({ chapters, problem }: { chapters: string[]; problem?: 'noQuestions' }) {
  const texts = useAuthoringTexts();
  return (
    <ChapterContentProvider
      value={{
        nodes: SAMPLE_CONTENTS,
        questionCounts: SAMPLE_QUESTIONS,
        textInfo: texts,
        restrictAssigned: true,
        variant: 'picker',
      }}
    >
      <AssignmentContentPicker
        selectedChapters={chapters}
        onNodeToggle={() => {}}
        summary={summarizeContent(chapters, SAMPLE_CONTENTS, SAMPLE_QUESTIONS)}
        problem={problem && texts[problem]}
        actions={[
          { text: texts.cancelLabel, variant: 'finish', callback: () => {} },
          { text: texts.contentLinkLabel, variant: 'save', disabled: Boolean(problem), callback: () => {} },
        ]}
        onBack={() => {}}
      />
    </ChapterContentProvider>
  );
}
