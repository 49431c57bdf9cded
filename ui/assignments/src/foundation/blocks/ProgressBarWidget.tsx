import visuallyHidden from '@mui/utils/visuallyHidden';
import { statusColorUtils } from '@velmora/framework/assignments';
import { makeStyles } from 'tss-react/mui';

import { tokens } from '../styles/tokens.ts';

/** One part of a group of students or questions, in a bar and in the list that explains it. */
export interface ProgressSegment {
  label: string;
  value: number;
  color?: string | null;
  dotColor?: string | null;
  /** Status that colours the dot where `dotColor` is empty. */
  type?: string | null;
  /** Status that colours the part where `color` is empty. */
  id?: string | null;
}

interface ProgressBarWidgetProps {
  /** Their values are per cents of the bar, taken as they are. */
  segments: readonly ProgressSegment[];
  height?: number;
  gap?: boolean;
  backgroundColor?: string;
  onHover?: (props: ProgressBarWidgetProps) => void;
}

const useStyles = makeStyles({ name: 'ProgressBarWidget' })({
  track: {
    position: 'relative',
    display: 'flex',
    alignItems: 'center',
    boxSizing: 'border-box',
    width: '100%',
    height: 10,
    padding: 2,
    borderRadius: 8,
  },
  segment: { borderRadius: 8, transition: 'width 0.4s cubic-bezier(.47, 1.64, .41, .8)' },
});

export function ProgressBarWidget(props: ProgressBarWidgetProps) {
  const { segments, height = 6, gap = true, backgroundColor = tokens.quaternary, onHover } = props;
  const { classes } = useStyles();
  const shown = segments.filter(({ value }) => value !== 0);
  return (
    <div
      className={classes.track}
      style={{ background: backgroundColor, gap: gap ? 2 : 0 }}
      onPointerEnter={() => onHover?.(props)}
    >
      <span style={visuallyHidden}>
        {segments.map(({ label, value }) => `${label}: ${value}%`).join(', ')}
      </span>
      {shown.map(({ label, value, color, id }) => (
        <span
          key={label}
          className={classes.segment}
          style={{
            width: `${value}%`,
            height,
            background: color || colorOf(id),
          }}
        />
      ))}
    </div>
  );
}

/** States of progress have a second colour for dark grounds. */
function colorOf(id: ProgressSegment['id']): string | undefined {
  const { dotColor } = statusColorUtils.getStatusStyles(id);
  const onDark = statusColorUtils.getStatusStyles(`${id}-dark`).dotColor;
  return onDark ? `light-dark(${dotColor}, ${onDark})` : dotColor;
}
