import { type ReactElement, type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { makeStyles } from 'tss-react/mui';

import { tokens } from '../styles/tokens.ts';

type WidthClass = 'xs' | 'sm' | 'md' | 'mlg' | 'lg' | 'xl' | 'xxl';
type ColumnPlan = Partial<Record<WidthClass, number>>;
type CardWidth = { min?: number; max?: number } | number | 'auto' | null;

export interface GridHandle {
  gridContainer: HTMLElement | null;
  /** How many rows and columns the browser has laid out. */
  getGridCount(): { row: number; col: number };
}

interface GridContainerProps {
  children: ReactNode;
  /** For each width of the window, or one number for all. `sm` has no width of its own. */
  columns?: ColumnPlan | number;
  cardWidth?: CardWidth;
  spacing?: number;
  gridRef?: Ref<GridHandle> | null;
  className?: string;
  classes?: { root?: string };
}

const DEFAULT_COLUMNS: ColumnPlan = { xs: 1, sm: 1, md: 2, lg: 3, xl: 3, xxl: 4 };
const PLAN = { xs: 1, md: 2, mlg: 2, lg: 3, xl: 3, xxl: 4 };
const DEFAULT_GAP = 24;

const useStyles = makeStyles<{ columns: ColumnPlan | number; track: string; gap: number }>({
  name: 'GridContainer',
})((_theme, { columns, track, gap }) => {
  const repeat = (count: number) => ({ gridTemplateColumns: `repeat(${count}, ${track})` });
  const base = { display: 'grid', width: 'inherit', gap };
  if (typeof columns === 'number') return { root: { ...base, ...repeat(columns) } };
  const plan = { ...PLAN, ...columns };
  return {
    root: {
      ...base,
      ...repeat(plan.xs),
      [tokens['md-mlg']]: repeat(plan.md),
      [tokens['mlg-lg']]: repeat(plan.mlg),
      [tokens['lg-xl']]: repeat(plan.lg),
      [tokens['xl-xxl']]: repeat(plan.xl),
      [tokens['xxl-min']]: repeat(plan.xxl),
    },
  };
});

/** A grid whose columns follow the width of the window. */
export function GridContainer(props: GridContainerProps) {
  const { children, columns = DEFAULT_COLUMNS, cardWidth = 'auto', spacing = 16 } = props;
  const gap = typeof spacing === 'number' ? spacing : DEFAULT_GAP;
  const { classes, cx } = useStyles(
    { columns, track: toTrack(cardWidth), gap },
    { props: { classes: props.classes } },
  );
  const grid = useRef<HTMLDivElement>(null);
  useImperativeHandle(props.gridRef, () => ({
    get gridContainer() {
      return grid.current;
    },
    getGridCount() {
      const { gridTemplateRows = '', gridTemplateColumns = '' } = grid.current
        ? getComputedStyle(grid.current)
        : {};
      return { row: countTracks(gridTemplateRows), col: countTracks(gridTemplateColumns) };
    },
  }));
  return (
    <div ref={grid} className={cx(classes.root, props.className)}>
      {children}
    </div>
  );
}
GridContainer.displayName = 'GridContainer';

function toTrack(width: CardWidth): string {
  const { min, max } = typeof width === 'number' ? { min: width, max: width } : toBounds(width);
  if (!min && !max) return '1fr';
  return `minmax(${min ? `${min}px` : 'auto'}, ${max ? `${max}px` : 'auto'})`;
}

function toBounds(width: Exclude<CardWidth, number>): { min?: number; max?: number } {
  return typeof width === 'object' && width ? width : {};
}

function countTracks(template: string): number {
  return template.split(' ').filter((track) => track && track !== 'none').length;
}

interface GridItemProps {
  children: ReactElement;
  colspan?: number;
  className?: string;
  classes?: { root?: string };
  ref?: Ref<HTMLDivElement>;
}

export function GridItem({ children, colspan = 1, className = '', classes = {}, ref }: GridItemProps) {
  return (
    <div
      ref={ref}
      className={[classes.root, className].filter(Boolean).join(' ')}
      style={{ gridColumn: `span ${colspan || 1}`, minWidth: 0 }}
    >
      {children}
    </div>
  );
}
