import { statusColorUtils } from '@velmora/framework/assignments';
import { type SVGProps, useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { HtmlTooltip } from '../../foundation/blocks/tooltips.tsx';
import { tokens } from '../../foundation/styles/tokens.ts';
import { arcPath, type ChartSegment, isCompleted, layOutRing } from './ring.ts';

interface DonutChartProps {
  segments: readonly ChartSegment[];
  /** What the shares add up to. */
  total?: number;
  width?: number;
  height?: number;
  /** In pixels; as degrees it is the gap between shares. */
  strokeWidth?: number;
  gap?: boolean;
  progressLabel?: string | number;
  progressSubLabel?: string;
  onMouseEnter?: (segment: ChartSegment) => void;
  onMouseLeave?: () => void;
  activeColor?: string | null;
  strokeColor?: string;
  /** Opens the tooltip of the active share, in place of the one that is pointed at. */
  unControlledTooltip?: boolean;
  enableDotIndicators?: boolean;
}

/** Within the drawing nothing but shapes is shown. */
const OUTSIDE = { popper: { disablePortal: false } };

const useStyles = makeStyles({ name: 'DonutChart' })({
  root: { position: 'relative', flex: 'none', maxWidth: 130, maxHeight: 130 },
  drawing: { display: 'block', overflow: 'visible' },
  centre: {
    position: 'absolute',
    inset: 0,
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'center',
    justifyContent: 'center',
    color: tokens.color_text_primary,
    fontSize: tokens.fontSize16,
    fontWeight: tokens.fontWeight600,
    lineHeight: 1.3,
    textAlign: 'center',
    pointerEvents: 'none',
    userSelect: 'none',
  },
  dots: { display: 'flex', gap: 4 },
  dot: { width: 6, height: 6, borderRadius: '50%' },
  subLabel: { color: tokens.greyColor, fontSize: tokens.fontSize10, fontWeight: tokens.fontWeight400 },
  label: {
    padding: '4px 8px',
    border: `1px solid ${tokens.amethystLightColor}`,
    borderRadius: 4,
    background: '#ffffff',
    color: '#171717',
    fontSize: tokens.fontSize12,
  },
});

/** A ring of shares, with what they come to in its middle. */
export function DonutChart({
  segments,
  total = 100,
  width = 128,
  height = 128,
  strokeWidth = 12,
  gap = true,
  progressLabel,
  progressSubLabel,
  onMouseEnter,
  onMouseLeave,
  activeColor,
  strokeColor = statusColorUtils.getBackgroundColor('notAttempted')!,
  unControlledTooltip = false,
  enableDotIndicators = false,
}: DonutChartProps) {
  const { classes } = useStyles();
  const [pointed, setPointed] = useState<ChartSegment | null>(null);
  const centre = width / 2;
  const radius = centre - strokeWidth / 2;
  const circle = { cx: centre, cy: centre, r: radius };
  const arcs = layOutRing(segments, { total, gap: gap ? strokeWidth : 0 });

  return (
    <div className={classes.root} style={{ width, height }}>
      <svg className={classes.drawing} width={width} height={height} fill="none" aria-hidden>
        <circle {...circle} stroke={strokeColor} strokeWidth={strokeWidth} />
        {arcs.map(({ segment, start, end, isWhole }) => {
          const { color, label, value } = segment;
          const isActive = (color === activeColor || segment === pointed) && color !== strokeColor;
          const drawn: SVGProps<SVGCircleElement & SVGPathElement> = {
            stroke: color,
            strokeWidth: isActive ? strokeWidth + 4 : strokeWidth,
            strokeLinecap: segment === segments.at(-1) ? 'butt' : 'round',
            onMouseEnter: (event) => {
              event.stopPropagation();
              setPointed(segment);
              onMouseEnter?.(segment);
            },
            onMouseLeave: (event) => {
              event.stopPropagation();
              setPointed(null);
              onMouseLeave?.();
            },
          };
          return (
            <HtmlTooltip
              key={label}
              arrow
              placement="top"
              slotProps={OUTSIDE}
              title={<ChartTooltipLabel text={`${label}: ${value}`} />}
              {...(unControlledTooltip && { open: color === activeColor })}
            >
              {isWhole ? (
                <circle {...circle} {...drawn} />
              ) : (
                <path d={arcPath(centre, centre, radius, start, end)} {...drawn} />
              )}
            </HtmlTooltip>
          );
        })}
      </svg>
      {progressLabel !== undefined && progressLabel !== '' && (
        <div className={classes.centre}>
          {progressLabel}
          {enableDotIndicators && (
            <span className={classes.dots}>
              {segments.filter(isCompleted).map(({ label, color }) => (
                <span key={label} className={classes.dot} style={{ background: color }} />
              ))}
            </span>
          )}
          {progressSubLabel && <span className={classes.subLabel}>{progressSubLabel}</span>}
        </div>
      )}
    </div>
  );
}

/** What a share of a chart tells when it is pointed at. */
export function ChartTooltipLabel({ text }: { text: string }) {
  const { classes } = useStyles();
  return <div className={classes.label}>{text}</div>;
}
