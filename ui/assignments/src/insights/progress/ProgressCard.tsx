import { useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { CardShell } from '../../foundation/blocks/CardShell.tsx';
import type { ProgressSegment } from '../../foundation/blocks/ProgressBarWidget.tsx';
import { HtmlTooltip } from '../../foundation/blocks/tooltips.tsx';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { BadgeTemplate, StatusTemplate } from '../../foundation/table/statusCells.tsx';
import { withLibraryTexts } from '../../foundation/texts/LibraryTexts.tsx';
import { DonutChart } from './DonutChart.tsx';
import { type ChartSegment, isCompleted } from './ring.ts';

interface Comprehension {
  /** The badge's caption. */
  comprehension: string;
  completedOnTime: number;
  completedPastDue: number;
  /** Colours the badge. */
  status: string;
  showIcon: boolean;
  showTooltip: boolean;
}

interface ProgressCardProps {
  title: string;
  segments: readonly ChartSegment[];
  footerContent?: readonly { label: string; value: string }[];
  progressSubLabel?: string;
  comprehensionData?: Comprehension;
  showBadge?: boolean;
  /** What the badge tells besides. */
  tooltipSegments?: readonly ProgressSegment[];
  isPercentage?: boolean;
  enableDotIndicators?: boolean;
}

const useStyles = makeStyles({ name: 'ProgressCard' })({
  card: { display: 'flex', flexDirection: 'column', gap: 16, borderRadius: 16 },
  header: { display: 'flex', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 },
  title: {
    margin: 0,
    fontFamily: tokens.fontFamilyPlusSans,
    fontSize: tokens.fontSize20,
    fontWeight: tokens.fontWeight500,
  },
  body: { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: 24 },
  legend: { display: 'grid', gap: 8, margin: 0, padding: 0, listStyle: 'none' },
  row: {
    display: 'flex',
    alignItems: 'center',
    gap: 8,
    color: tokens.greyColor,
    fontSize: tokens.fontSize12,
  },
  dot: { flex: 'none', width: rem(8), height: rem(8), borderRadius: '50%' },
  value: { color: tokens.color_text_primary, fontWeight: tokens.fontWeight600 },
  footer: {
    display: 'flex',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    gap: 8,
    fontSize: tokens.fontSize12,
  },
});

/** How a class splits over states, as a ring with its legend. */
export const ProgressCard = withLibraryTexts(RingCard);

function RingCard({
  title,
  segments,
  footerContent,
  progressSubLabel,
  comprehensionData: data,
  showBadge = false,
  tooltipSegments = [],
  isPercentage = true,
  enableDotIndicators,
}: ProgressCardProps) {
  const { classes } = useStyles();
  const [activeColor, setActiveColor] = useState<string | null>(null);
  const completed = segments.filter(isCompleted).reduce((sum, { value }) => sum + value, 0);
  const badge = data && showBadge && (
    <div>
      <BadgeTemplate label={data.comprehension} status={data.status} showIcon={data.showIcon} />
    </div>
  );
  return (
    <CardShell className={classes.card}>
      <div className={classes.header}>
        <h3 className={classes.title}>{title}</h3>
        {badge && data.showTooltip ? (
          <HtmlTooltip
            arrow
            placement="bottom"
            title={
              tooltipSegments.length > 0 && (
                <StatusTemplate segments={tooltipSegments} isPercentage={isPercentage} />
              )
            }
          >
            {badge}
          </HtmlTooltip>
        ) : (
          badge
        )}
      </div>
      <div className={classes.body}>
        <DonutChart
          segments={segments}
          progressLabel={completed}
          progressSubLabel={progressSubLabel}
          enableDotIndicators={enableDotIndicators}
          unControlledTooltip
          activeColor={activeColor}
          onMouseEnter={({ color }) => setActiveColor(color)}
          onMouseLeave={() => setActiveColor(null)}
        />
        <ul className={classes.legend}>
          {segments.map(({ label, value, color }) => (
            // Pointing adds nothing but emphasis.
            // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions
            <li
              key={label}
              className={classes.row}
              onMouseEnter={() => setActiveColor(color)}
              onMouseLeave={() => setActiveColor(null)}
            >
              <span
                className={classes.dot}
                style={{
                  background: color,
                  ...(color === activeColor && { outline: `1px solid ${color}`, outlineOffset: 1 }),
                }}
              />
              {label}:<span className={classes.value}>{value}</span>
            </li>
          ))}
        </ul>
      </div>
      {footerContent && (
        <div className={classes.footer}>
          {footerContent.map(({ label, value }) => (
            <span key={label}>
              {label} <span className={classes.value}>{value}</span>
            </span>
          ))}
        </div>
      )}
    </CardShell>
  );
}
