import Tab from '@mui/material/Tab';
import Tabs from '@mui/material/Tabs';
import type { SyntheticEvent } from 'react';
import { makeStyles } from 'tss-react/mui';

import { rem, tokens } from '../styles/tokens.ts';
import { useLibraryText } from '../texts/LibraryTexts.tsx';

interface SegmentedTabsProps {
  /** The host draws the panel of the selected one, with the id "segmented-tabpanel-" and that of the tab. */
  tabs: readonly { id: string; label: string }[];
  value: string;
  onChange: (id: string, event: SyntheticEvent) => void;
  className?: string;
}

const useStyles = makeStyles({ name: 'SegmentedTabs' })({
  root: {
    minHeight: rem(50),
    padding: 4,
    borderRadius: 12,
    background: tokens.quaternary,
    '& .MuiTabs-indicator': { display: 'none' },
  },
  tab: {
    flex: '1 1 0',
    minWidth: rem(184),
    maxWidth: 'none',
    minHeight: rem(42),
    borderRadius: 8,
    color: tokens.color_text_primary,
    fontSize: tokens.fontSize14,
    fontWeight: tokens.fontWeight500,
    textTransform: 'none',
    whiteSpace: 'nowrap',
    '&.Mui-selected': { background: tokens.cardBgColor, color: tokens.color_text_primary },
  },
});

export function SegmentedTabs({ tabs, value, onChange, className = '' }: SegmentedTabsProps) {
  const { classes, cx } = useStyles();
  const text = useLibraryText();
  const selected = tabs.find(({ id }) => id === value) ?? tabs[0];
  return (
    <Tabs
      aria-label={text('segmentedTabs')}
      variant="scrollable"
      scrollButtons={false}
      className={cx(classes.root, className)}
      value={selected?.id ?? false}
      onChange={(event, id: string) => id && onChange(id, event)}
    >
      {tabs.map(({ id, label }) => (
        <Tab
          key={id}
          id={`segmented-tab-${id}`}
          aria-controls={id === selected?.id ? `segmented-tabpanel-${id}` : undefined}
          value={id}
          label={label}
          className={classes.tab}
          // The kit's tabs tell of a choice only when it changes; with an unknown value the first is no choice yet.
          onClick={(event) => id === selected?.id && id !== value && onChange(id, event)}
        />
      ))}
    </Tabs>
  );
}
