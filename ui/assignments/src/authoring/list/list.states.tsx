import type { ComponentStates } from '@velmora/framework/components';

import { useAuthoringTexts } from '../texts/index.ts';
import { AssignmentList } from './AssignmentList.tsx';
import type { AssignmentItem, ItemConfig } from './listItem.ts';

const MENU = [
  { id: 'edit', label: 'Edit' },
  { id: 'delete', label: 'Delete', divider: true },
];

const WAVES: AssignmentItem = {
  id: 'waves',
  title: 'Waves on a rope, with all that can be said about knots on the way to the other end of the room',
  date: '2026-02-09',
  sections: ['1.1', '1.2', 'The speed of waves on long ropes'],
  progressSegments: [
    { label: 'Completed', value: 60, id: 'completed', type: 'completed' },
    { label: 'In progress', value: 25, id: 'inprogress', type: 'inprogress' },
  ],
  topics: ['Knots'],
  menuItems: MENU,
};
const SOUND: AssignmentItem = { id: 'sound', title: 'Sound', menuItems: MENU, hasNoQuestionsWarning: true };

export const componentStates: ComponentStates = {
  component: 'AssignmentList',
  states: {
    'an overview': () => <List />,
    'with progress': () => <List config={{ showProgressBar: true, showTopics: true }} />,
    'not published': () => <List config={{ showPublishStatus: true, showDueDateEditableIcon: true }} />,
    'to choose from': () => (
      <List
        config={{
          showCheckbox: true,
          showAddDatePlaceholder: true,
          showIssueAlert: true,
          showEditButton: true,
        }}
      />
    ),
    'days of a schedule': () => (
      <List
        selected="waves"
        config={{
          scheduleBuilderLayout: true,
          showDragZone: true,
          showClearDataButton: true,
          inlineEditOnSelect: true,
          inlineTitleEdit: true,
          showSectionRemoveButtons: true,
        }}
      />
    ),
    nothing: () => <List assignments={[]} />,
  },
};

interface ListProps {
  config?: Partial<ItemConfig>;
  selected?: string;
  assignments?: AssignmentItem[];
}

function List({ config, selected, assignments = [WAVES, SOUND] }: ListProps) {
  return (
    <AssignmentList
      assignments={assignments}
      textInfo={useAuthoringTexts()}
      listItemConfig={config}
      selectedAssignmentId={selected}
      onSelect={() => {}}
      onContentDrop={() => {}}
    />
  );
}
