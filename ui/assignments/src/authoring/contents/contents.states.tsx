import type { ComponentStates } from '@velmora/framework/components';
import { useState } from 'react';

import { markAssignedSections } from '../../foundation/contents/assignedMarks.ts';
import { useAuthoringTexts } from '../texts/index.ts';
import { ChapterContentTree } from './ChapterContentTree.tsx';
import { SAMPLE_CONTENTS, SAMPLE_QUESTIONS } from './sampleContents.ts';
import { type SelectionList, toggleChapterSelection } from './selection.ts';
import { type ChapterContent, ChapterContentProvider } from './treeContext.tsx';

export const componentStates: ComponentStates = {
  component: 'ChapterContentTree',
  states: {
    'to pick from': () => <Tree variant="picker" selected={['s1']} assigned={['s4', 's6']} />,
    'to drag from': () => <Tree variant="schedule" selected={['s1']} assigned={['s4', 's6']} />,
  },
};

interface TreeProps extends Pick<ChapterContent, 'variant'> {
  selected: SelectionList;
  assigned: string[];
}

function Tree({ variant, selected, assigned }: TreeProps) {
  const texts = useAuthoringTexts();
  const [selection, setSelection] = useState(selected);
  const [nodes] = useState(() => markAssignedSections(SAMPLE_CONTENTS, assigned));
  const items = [
    { id: 'questions', label: texts.questions },
    { id: 'preview', label: texts.preview },
  ];
  return (
    <ChapterContentProvider
      value={{
        nodes,
        variant,
        restrictAssigned: true,
        questionCounts: SAMPLE_QUESTIONS,
        textInfo: { ...texts, scheduleMenuConfig: { items } },
      }}
    >
      <ChapterContentTree
        selectedNodes={selection}
        onToggleNode={(node) => setSelection(toggleChapterSelection(node, selection))}
      />
    </ChapterContentProvider>
  );
}
