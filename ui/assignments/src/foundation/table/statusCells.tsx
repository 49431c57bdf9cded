import LinearProgress from '@mui/material/LinearProgress';
import { statusColorUtils } from '@velmora/framework/assignments';
import { makeStyles } from 'tss-react/mui';

import type { ProgressSegment } from '../blocks/ProgressBarWidget.tsx';
import { MathMarkdownText } from '../formulas/MathMarkdownText.tsx';
import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { rem, tokens } from '../styles/tokens.ts';
import { useLibraryText } from '../texts/LibraryTexts.tsx';
import { Percent } from '../texts/Percent.tsx';
import { useCellStyles } from './cellStyles.ts';

interface BadgeTemplateProps {
  topics?: readonly string[] | null;
  /** A status of the colour table. */
  status: string;
  label?: string | null;
  showIcon?: boolean;
  /** How often a topic was named; nothing is shown for 0. */
  count?: number;
}

export function BadgeTemplate({ topics, status, label, showIcon = true, count = 0 }: BadgeTemplateProps) {
  const { classes, cx } = useCellStyles();
  const { backgroundColor, color } = statusColorUtils.getStatusStyles(status);
  const style = { backgroundColor, color };
  return (
    <div className={classes.chips}>
      {topics?.map((topic, position) => (
        <span key={position} className={classes.chip} style={style}>
          <MathMarkdownText component="span" variant="inherit" text={topic} />
          {count > 0 && ` (${count})`}
        </span>
      ))}
      {label && (
        <span className={cx(classes.chip, classes.state)} style={style}>
          {showIcon && <LibraryIcon name="DotIcon" />}
          {label}
        </span>
      )}
    </div>
  );
}

interface ProgressTemplateProps {
  attempted: number;
  total: number;
  attemptedPercent: number;
}

export function ProgressTemplate({ attempted, total, attemptedPercent }: ProgressTemplateProps) {
  const { classes, cx } = useCellStyles();
  const text = useLibraryText();
  return (
    <div className={cx(classes.row, classes.text)}>
      <span>
        {attempted}/{total}
      </span>
      <LinearProgress
        variant="determinate"
        aria-label={text('progress')}
        className={classes.progress}
        value={Math.min(100, attemptedPercent)}
      />
      <span className={classes.violet}>
        <Percent value={attemptedPercent} />
      </span>
    </div>
  );
}

interface ComprehensionTemplateProps {
  label: string;
  /** A status in words, also with a count: "Needs Review 3/5". */
  type: string;
  bullet?: boolean;
}

export function ComprehensionTemplate({ label, type, bullet = false }: ComprehensionTemplateProps) {
  const { classes, cx } = useCellStyles();
  const status = type
    .toLowerCase()
    .replace(/\s*\d+\/\d+\s*/g, '')
    .replace(/\s/g, '');
  const { backgroundColor, color } = statusColorUtils.getStatusStyles(status);
  return (
    <span
      className={cx(classes.chip, classes.state)}
      style={{ backgroundColor, color, ...(!bullet && { paddingInline: 12 }) }}
    >
      {bullet && <LibraryIcon name="DotIcon" />}
      {label}
    </span>
  );
}

interface StatusTemplateProps {
  segments: readonly ProgressSegment[];
  isPercentage?: boolean;
  showBullet?: boolean;
}

const useStyles = makeStyles({ name: 'StatusTemplate' })({
  root: {
    display: 'flex',
    flexDirection: 'column',
    padding: 12,
    borderRadius: 4,
    // The colours of states are made for a light ground.
    border: '1px solid rgba(13, 0, 77, 0.15)',
    background: '#ffffff',
    color: '#171717',
    fontSize: tokens.fontSize12,
    lineHeight: tokens.lineHeight20,
  },
  row: { display: 'flex', alignItems: 'center', gap: 8 },
  dot: { flex: 'none', width: rem(8), height: rem(8), borderRadius: '50%' },
  value: { marginInlineStart: 4, fontWeight: tokens.fontWeight600 },
});

/** How a group splits over states, line by line. */
export function StatusTemplate({ segments, isPercentage = true, showBullet = false }: StatusTemplateProps) {
  const { classes } = useStyles();
  return (
    <div className={classes.root} style={{ gap: showBullet ? 12 : 5 }}>
      {segments.map(({ label, value, color, dotColor, type, id }) => (
        <div
          key={label}
          className={classes.row}
          style={{ color: color || statusColorUtils.getStatusStyles(id).color }}
        >
          {showBullet && (
            <span
              className={classes.dot}
              style={{ background: dotColor || statusColorUtils.getStatusStyles(type).dotColor }}
            />
          )}
          <span>
            {label}:<span className={classes.value}>{isPercentage ? <Percent value={value} /> : value}</span>
          </span>
        </div>
      ))}
    </div>
  );
}
