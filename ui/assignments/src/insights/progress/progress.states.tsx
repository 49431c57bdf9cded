import type { ComponentStates } from '@velmora/framework/components';

import { PageTexts } from '../../foundation/texts/PageTexts.tsx';
import { AssignmentProgressCardContainer } from './AssignmentProgressCardContainer.tsx';
import { CustomCardList } from './CustomCardList.tsx';
import { NoticeHeader } from './NoticeHeader.tsx';
import { ProgressCard } from './ProgressCard.tsx';

const nothing = () => {};

const SEGMENTS = [
  { label: 'On time', value: 12, valueInPercentage: 50, color: '#006632', type: 'completed' },
  { label: 'Past due', value: 3, valueInPercentage: 12.5, color: '#045caf', type: 'Completed' },
  { label: 'In progress', value: 6, valueInPercentage: 25, color: '#806700' },
  { label: 'Not started', value: 3, valueInPercentage: 12.5, color: '#b20900' },
];
const TOPICS = ['1.1 Strings', '2.4 Pipes and bells', '3.1 What an echo needs'];

export const componentStates: ComponentStates[] = [
  {
    component: 'ProgressCard',
    states: {
      'a class': () => (
        <ProgressCard
          title="Students"
          segments={SEGMENTS}
          progressSubLabel="completed"
          enableDotIndicators
          showBadge
          comprehensionData={{
            comprehension: 'Needs review',
            status: 'needsreview',
            completedOnTime: 12,
            completedPastDue: 3,
            showIcon: true,
            showTooltip: true,
          }}
          tooltipSegments={[{ label: 'On time', value: 12, id: 'completedOnTime' }]}
          footerContent={[{ label: 'Due', value: 'Feb 2' }]}
        />
      ),
      'one share': () => (
        <ProgressCard title="Students" segments={[{ ...SEGMENTS[0]!, valueInPercentage: 100 }]} />
      ),
    },
  },
  {
    component: 'CustomCardList',
    states: {
      topics: () => <CustomCardList title="To review" items={TOPICS} isBadgeUsed status="needsreview" />,
      'plain lines': () => <CustomCardList title="To review" items={TOPICS} />,
    },
  },
  {
    component: 'AssignmentProgressCardContainer',
    states: {
      'on light and dark ground': () => (
        <div style={{ display: 'flex', flexWrap: 'wrap', gap: 16 }}>
          {(['light', 'dark'] as const).map((theme) => (
            <AssignmentProgressCardContainer
              key={theme}
              theme={theme}
              title="Waves on a rope"
              sections={{ label: 'Sections:', sections: ['1.1', '1.2', '1.3'] }}
              status={{ label: 'In progress', id: 'inprogress', showIcon: true }}
              segments={[
                { label: 'Right', value: 40, id: 'great' },
                { label: 'Wrong', value: 20, id: 'needsreview' },
              ]}
              tooltipSegments={[{ label: 'Right', value: 4, id: 'great' }]}
              footer={{ badge: 'Due Feb 2', rightText: '6 of 10 questions' }}
              progressBarButtonTooltip={`Progress (${theme})`}
              onCardClick={nothing}
            />
          ))}
        </div>
      ),
    },
  },
  {
    component: 'NoticeHeader',
    states: {
      'each kind': () => (
        <PageTexts>
          <div style={{ display: 'grid', gap: 8 }}>
            {['alert', 'ok', 'danger', 'info'].map((type) => (
              <NoticeHeader key={type} type={type} text="Late answers still count." onClose={nothing} />
            ))}
          </div>
        </PageTexts>
      ),
    },
  },
];
