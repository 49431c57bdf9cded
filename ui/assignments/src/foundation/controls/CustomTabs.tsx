import Tab from '@mui/material/Tab';
import { ScrollableTabs } from '@velmora/framework/tabs';
import type { ReactNode, SyntheticEvent } from 'react';
import { makeStyles } from 'tss-react/mui';

import { rem, tokens } from '../styles/tokens.ts';

export interface TabDescription {
  id: string;
  label: string;
  disabled?: boolean;
}

interface CustomTabsProps {
  tabList: readonly TabDescription[];
  selectedTab?: string;
  /** Draws the panel of the selected tab. */
  children: (selectedTab: string) => ReactNode;
  onTabChange?: (id: string, event: SyntheticEvent) => void;
  leadingAction?: ReactNode;
  className?: string;
}

const useStyles = makeStyles({ name: 'CustomTabs' })({
  bar: { display: 'flex', alignItems: 'center', minWidth: 0 },
  leading: { paddingInlineStart: 16 },
  tabs: {
    minWidth: 0,
    padding: 16,
    '& .MuiTabs-list': { gap: 8 },
    '& .MuiTabs-indicator': { display: 'none' },
  },
  afterAction: { paddingInlineStart: 8 },
  tab: {
    minHeight: rem(44),
    borderRadius: 0,
    color: tokens.color_text_primary,
    fontSize: tokens.fontSize16,
    fontWeight: tokens.fontWeight500,
    textTransform: 'none',
    '&:hover': { borderRadius: '8px 8px 0 0', background: tokens.tabHoverColor },
    '&.Mui-selected': { color: tokens.navyColor },
    '&.Mui-selected::after': {
      content: '""',
      position: 'absolute',
      insetInline: 0,
      bottom: 0,
      height: 4,
      borderRadius: 8,
      background: tokens.purpleSelectedTabUnderline,
    },
    '&.Mui-disabled': { opacity: 0.5 },
  },
});

/** Tabs over the one panel that they share. */
export function CustomTabs({
  tabList,
  selectedTab = '',
  children,
  onTabChange,
  leadingAction,
  className = '',
}: CustomTabsProps) {
  const { classes, cx } = useStyles();
  const selected = tabList.find(({ id }) => id === selectedTab) ?? tabList[0];
  return (
    <div className={className}>
      <div className={classes.bar}>
        {leadingAction && <div className={classes.leading}>{leadingAction}</div>}
        <ScrollableTabs
          className={cx(classes.tabs, Boolean(leadingAction) && classes.afterAction)}
          value={selected?.id ?? false}
          onChange={(event, id: string) => onTabChange?.(id, event)}
        >
          {tabList.map(({ id, label, disabled }) => (
            <Tab
              key={id}
              id={`tab-${id}`}
              aria-controls={id === selected?.id ? `tab-panel-${id}` : undefined}
              value={id}
              label={label}
              disabled={disabled}
              className={classes.tab}
            />
          ))}
        </ScrollableTabs>
      </div>
      <div
        role="tabpanel"
        id={selected && `tab-panel-${selected.id}`}
        aria-labelledby={selected && `tab-${selected.id}`}
      >
        {children(selectedTab)}
      </div>
    </div>
  );
}
