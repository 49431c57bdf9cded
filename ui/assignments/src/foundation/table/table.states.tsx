import type { ComponentStates } from '@velmora/framework/components';
import { dateTimeUtils } from '@velmora/framework/dates';
import { type ReactNode, useState } from 'react';
import { useIntl } from 'react-intl';

import { PageTexts } from '../texts/PageTexts.tsx';
import { DropdownTemplate } from './DropdownTemplate.tsx';
import type { TableColumn } from './rows.ts';
import { BadgeTemplate, ComprehensionTemplate, ProgressTemplate, StatusTemplate } from './statusCells.tsx';
import { TabularContainer, type TabularContainerProps } from './TabularContainer.tsx';
import { DateTemplate, TextTemplate } from './textCells.tsx';
import { OverviewTemplate, TextChipTemplate } from './titleCells.tsx';

interface Week {
  id: number;
  title: string;
  sections: string[];
  status: string;
  attempted: number;
  isStarted: boolean;
}

const WEEKS: Week[] = Array.from({ length: 14 }, (_, position) => ({
  id: position + 1,
  title: `Week ${position + 1}`,
  sections: [`1.${position + 1}`],
  status: position < 4 ? 'Completed' : 'In progress',
  attempted: 14 - position,
  isStarted: position < 4,
}));

const COLUMNS: TableColumn<Week>[] = [
  {
    title: 'Assignment',
    field: 'title',
    primarySearch: true,
    isSortable: true,
    render: ({ id, title, sections }) => (
      <TextChipTemplate id={id} title={title} sections={sections} label="Sections" showEditIcon />
    ),
  },
  {
    title: 'Status',
    field: 'status',
    secondarySearch: true,
    render: ({ status }) => <ComprehensionTemplate label={status} type={status} bullet />,
  },
  {
    title: 'Progress',
    field: 'attempted',
    isSortable: true,
    render: ({ attempted }) => (
      <ProgressTemplate
        attempted={attempted}
        total={14}
        attemptedPercent={Math.round((attempted / 14) * 100)}
      />
    ),
  },
];

const drawTable =
  (config: TabularContainerProps['config'], data: Week[] = WEEKS) =>
  () => (
    <Sample>
      {(locale) => (
        <TabularContainer locale={locale} title="Weeks" columns={COLUMNS} data={data} config={config} />
      )}
    </Sample>
  );

export const componentStates: ComponentStates[] = [
  {
    component: 'TabularContainer',
    states: {
      'with all its tools': drawTable({
        showTitle: true,
        showSearch: true,
        searchPlaceholder: 'Find a week',
        filterByText: 'Status',
        showButton: true,
        inviteStudentsText: 'Create',
        showCheckBox: true,
        showSelectionSummary: true,
        showPagination: true,
      }),
      'as cards': drawTable({ rowVariant: 'card' }, WEEKS.slice(0, 3)),
      'none of it to be selected': drawTable(
        { showCheckBox: true, showColumnDivider: true },
        WEEKS.slice(0, 2),
      ),
      empty: drawTable({}, []),
    },
  },
  {
    component: 'Table cells',
    states: {
      all: () => (
        <PageTexts>
          <div style={{ display: 'grid', gap: 16 }}>
            <TextTemplate text="Plain text" />
            <BadgeTemplate
              topics={['Speed of $c$', 'Echoes']}
              status="needsreview"
              label="Needs review"
              count={2}
            />
            <ProgressTemplate attempted={4} total={10} attemptedPercent={40} />
            <OverviewTemplate name="Mara Lindqvist" subtitle="Section A" initials="ML" status="success" />
            <OverviewTemplate name="What is a wave?" subtitle="1.1" onClick={() => {}} status="warning" />
            <TextChipTemplate
              title="Ch. 1: Intro"
              sections={['1.1', '1.2']}
              label="Sections"
              hasError
              validationInfoToolTip="No questions"
            />
            <DateTemplate
              date="2025-01-05"
              timeZoneOptions={dateTimeUtils.buildTimeZoneOptions()}
              info={{ icon: 'InfoIcon', tooltip: 'Late answers count until Friday' }}
            />
            <StatusTemplate
              segments={[{ label: 'On time', value: 12, id: 'completedOnTime', type: 'completed' }]}
              isPercentage={false}
              showBullet
            />
          </div>
        </PageTexts>
      ),
    },
  },
  {
    component: 'DropdownTemplate',
    states: {
      select: () => <Role />,
      'chip with a menu': () => <Role variant="chip" menuTitle="Role" statusBased />,
      'chip in a select': () => <Role variant="chip" statusBased iconPosition="inside" />,
    },
  },
];

function Sample({ children }: { children: (locale: string) => ReactNode }) {
  return children(useIntl().locale);
}

function Role(look: Partial<Parameters<typeof DropdownTemplate>[0]>) {
  const [role, setRole] = useState('Student');
  const options = ['Student', 'TA', 'Instructor'].map((value) => ({ value, label: value }));
  return (
    <PageTexts>
      <DropdownTemplate {...look} value={role} options={options} onChange={setRole} />
    </PageTexts>
  );
}
