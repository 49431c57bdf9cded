import type { ComponentStates } from '@velmora/framework/components';

import { StatusTemplate } from '../table/statusCells.tsx';
import { PageTexts } from '../texts/PageTexts.tsx';
import { CardShell } from './CardShell.tsx';
import { DropdownMenu } from './DropdownMenu.tsx';
import { GridContainer, GridItem } from './Grid.tsx';
import { PillButton } from './PillButton.tsx';
import { ProgressBarWidget, type ProgressSegment } from './ProgressBarWidget.tsx';
import { HtmlTooltip, TextTooltip } from './tooltips.tsx';

const SEGMENTS: ProgressSegment[] = [
  { label: 'Completed', value: 60, id: 'completed', type: 'completed' },
  { label: 'In progress', value: 25, id: 'inprogress', type: 'inprogress' },
  { label: 'Not started', value: 15, id: 'notstarted', type: 'notstarted' },
];

export const componentStates: ComponentStates[] = [
  {
    component: 'GridContainer',
    states: {
      'columns that follow the window': () => (
        <GridContainer>
          {['Waves', 'Sound', 'Light', 'Heat'].map((title) => (
            <GridItem key={title}>
              <CardShell>{title}</CardShell>
            </GridItem>
          ))}
          <GridItem colspan={2}>
            <CardShell isButtonCard>A card to press, over two columns</CardShell>
          </GridItem>
        </GridContainer>
      ),
    },
  },
  {
    component: 'ProgressBarWidget',
    states: {
      'how a class is doing': () => (
        <HtmlTooltip title={<StatusTemplate segments={SEGMENTS} showBullet />} arrow>
          <div>
            <ProgressBarWidget segments={SEGMENTS} />
          </div>
        </HtmlTooltip>
      ),
      'without gaps': () => <ProgressBarWidget segments={SEGMENTS} gap={false} height={4} />,
    },
  },
  {
    component: 'DropdownMenu',
    states: {
      closed: () => (
        <PageTexts>
          <DropdownMenu
            triggerAriaLabel="More for this question"
            items={[
              { id: 'report', label: 'Report question' },
              { id: 'copy', label: 'Copy question' },
            ]}
          />
        </PageTexts>
      ),
    },
  },
  {
    component: 'TextTooltip',
    states: {
      'around a button': () => (
        <TextTooltip tooltip="Students see it from Monday on">
          <PillButton look="outlined">Publish later</PillButton>
        </TextTooltip>
      ),
    },
  },
];
