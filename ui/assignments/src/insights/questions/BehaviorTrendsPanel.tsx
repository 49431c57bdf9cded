import { makeStyles } from 'tss-react/mui';

import { tokens } from '../../foundation/styles/tokens.ts';
import { Percent } from '../../foundation/texts/Percent.tsx';
import { useText } from '../texts/index.ts';

/** One thing that part of a class did. */
export interface BehaviorTrend {
  /** Share of the students who answered. */
  percentage: number;
  value: string;
  description?: string;
}

const useStyles = makeStyles({ name: 'BehaviorTrendsPanel' })({
  panel: {
    boxSizing: 'border-box',
    height: '100%',
    padding: 16,
    borderRadius: 16,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
  },
  title: { margin: '0 0 16px', fontSize: tokens.fontSize20, fontWeight: tokens.fontWeight500 },
  nothing: { margin: 0, color: tokens.greyColor, fontSize: tokens.fontSize14 },
  rows: { display: 'grid', gap: 16, margin: 0, padding: 0, listStyle: 'none' },
  row: { display: 'flex', alignItems: 'baseline', gap: 16 },
  percentage: {
    flex: 'none',
    minWidth: '3rem',
    fontSize: tokens.fontSize16,
    fontWeight: tokens.fontWeight600,
  },
  texts: { display: 'flex', flexDirection: 'column', overflowWrap: 'anywhere' },
  value: { color: tokens.amethyst, fontSize: tokens.fontSize14 },
  description: { color: tokens.greyColor, fontSize: tokens.fontSize12 },
});

export function BehaviorTrendsPanel({ behaviorTrends }: { behaviorTrends: readonly BehaviorTrend[] }) {
  const { classes } = useStyles();
  const say = useText();
  return (
    <section className={classes.panel}>
      <h3 className={classes.title}>{say('trends')}</h3>
      {behaviorTrends.length === 0 && <p className={classes.nothing}>{say('noTrends')}</p>}
      <ul className={classes.rows}>
        {behaviorTrends.map(({ percentage, value, description }) => (
          <li key={value} className={classes.row}>
            <span className={classes.percentage}>
              <Percent value={percentage} />
            </span>
            <span className={classes.texts}>
              <span className={classes.value}>{value}</span>
              {description && <span className={classes.description}>{description}</span>}
            </span>
          </li>
        ))}
      </ul>
    </section>
  );
}
