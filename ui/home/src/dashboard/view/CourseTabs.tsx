import Tab from '@mui/material/Tab';
import { ScrollableTabs } from '@velmora/framework/tabs';

import type { CourseTab } from '../stores/courseCollection.ts';
import { useText } from '../texts/index.ts';

interface CourseTabsProps {
  tabs: readonly CourseTab[];
  onChoose: (tab: CourseTab) => void;
}

/** A long name ends with an ellipsis. */
const ONE_LINE = {
  maxWidth: '100%',
  overflow: 'hidden',
  textOverflow: 'ellipsis',
  whiteSpace: 'nowrap',
} as const;

/** The user's courses. The hero below belongs to the one that is open. */
export function CourseTabs({ tabs, onChoose }: CourseTabsProps) {
  const say = useText();
  const active = tabs.findIndex((tab) => tab.active);
  return (
    <ScrollableTabs
      value={active < 0 ? false : active}
      onChange={(_, place: number) => onChoose(tabs[place]!)}
      aria-label={say('courses')}
      sx={{ flex: 'none', height: '3.5rem', alignItems: 'center' }}
    >
      {tabs.map(({ id, title }) => (
        <Tab
          key={id}
          title={title}
          label={<span style={ONE_LINE}>{title ?? say('ownBooks')}</span>}
          sx={{ textTransform: 'none', maxWidth: '22rem' }}
        />
      ))}
    </ScrollableTabs>
  );
}
