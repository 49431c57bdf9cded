import { AssignmentsContainer } from '@velmora/assignments/foundation';
import type { ComponentStates } from '@velmora/framework/components';
import { type ComponentProps, useState } from 'react';
import { useIntl } from 'react-intl';

import { SAMPLE_FACTS } from '../../sampleFacts.ts';
import type { SyllabusRow } from './readingRows.ts';
import { SyllabusList } from './SyllabusList.tsx';

const toRow = (id: string, title: string, date: string, pages: string[]): SyllabusRow => ({
  assignment: { id, title, date, time: '23:59', timeZone: 'UTC', textbookCoverage: { pages } },
  isChecked: true,
});

const ROWS: SyllabusRow[] = [
  toRow('a', 'Reading 1: Strings', '2126-03-02', ['s0']),
  toRow('b', 'Reading 2: Pipes', '', ['s1']),
  toRow('c', 'Reading 3: Light', '2126-03-16', []),
  { ...toRow('d', 'Reading 4: Bells', '2126-03-23', ['s2']), dateNormalizationAction: 'YEAR_ADJUSTED' },
];

export const componentStates: ComponentStates = {
  component: 'SyllabusList',
  states: {
    'some entries lack something': () => <List rows={ROWS} repeated={1} />,
    'nothing to read': () => <List rows={[]} />,
  },
};

function List({ rows: start, ...props }: Partial<ComponentProps<typeof SyllabusList>>) {
  const [rows, setRows] = useState(start!);
  const nothing = () => {};
  return (
    <AssignmentsContainer locale={useIntl().locale}>
      <SyllabusList
        repeated={0}
        facts={{ ...SAMPLE_FACTS, assignments: [] }}
        isBusy={false}
        rows={rows}
        onCheck={(id, isChecked) =>
          setRows(rows.map((row) => (row.assignment.id === id ? { ...row, isChecked } : row)))
        }
        onDate={nothing}
        onEdit={nothing}
        onCreate={nothing}
        onOtherFile={nothing}
        onBack={nothing}
        onCancel={nothing}
        {...props}
      />
    </AssignmentsContainer>
  );
}
