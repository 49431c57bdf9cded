import Box from '@mui/material/Box';
import Tab from '@mui/material/Tab';
import Tabs from '@mui/material/Tabs';
import Typography from '@mui/material/Typography';
import { observer } from 'mobx-react-lite';
import { type ComponentType, lazy, Suspense, useState } from 'react';

import { reportAction } from '../analytics/reportAction.ts';
import { useBookSession } from '../book/bookSession.ts';
import { type ContentsEntry, listEntries } from '../book/contents.ts';
import { contentsMarks } from '../parts/contentsMarks.ts';
import { usePanels } from '../parts/usePanels.ts';
import { Text, type TextId, useText } from '../texts/index.ts';
import { ContentsTree } from './ContentsTree.tsx';

const Contents = observer(function Contents() {
  const { contents, section, goTo } = useBookSession();
  const panels = usePanels();
  if (contents.length === 0) {
    return (
      <Typography color="textSecondary" sx={{ p: 2.5 }}>
        <Text id="noContents" />
      </Typography>
    );
  }
  return (
    <ContentsTree
      entries={contents}
      current={section}
      marks={findMarked(contents)}
      onChoose={({ page, fragment }) => {
        panels.giveWay();
        reportAction('navigateTopage');
        if (page) goTo(page.id, { fragment });
      }}
    />
  );
});

/** Where several entries lead to one page, the first of them has its mark. */
function findMarked(contents: readonly ContentsEntry[]): ReadonlyMap<ContentsEntry, ComponentType> {
  const marked = new Map<ContentsEntry, ComponentType>();
  for (const [pageId, Mark] of contentsMarks) {
    const entry = listEntries(contents).find(({ page }) => page?.id === pageId);
    if (entry) marked.set(entry, Mark);
  }
  return marked;
}

/** The ways to places of the book that the user knows. */
const TABS: readonly { id: TextId; List: ComponentType }[] = [
  { id: 'contents', List: Contents },
  {
    id: 'bookmarks',
    List: lazy(async () => ({ default: (await import('../bookmarks/BookmarkList.tsx')).BookmarkList })),
  },
  {
    id: 'history',
    List: lazy(async () => ({ default: (await import('../bookmarks/HistoryList.tsx')).HistoryList })),
  },
];

export function ContentsPanel() {
  const say = useText();
  const [place, setPlace] = useState(0);
  const { id, List } = TABS[place]!;
  return (
    <>
      <Tabs
        value={place}
        onChange={(_event, chosen: number) => setPlace(chosen)}
        variant="fullWidth"
        selectionFollowsFocus
        aria-label={say('contents')}
        sx={{ position: 'sticky', top: 0, zIndex: 2, bgcolor: 'background.paper' }}
      >
        {TABS.map((tab) => (
          <Tab key={tab.id} id={`tab-${tab.id}`} label={say(tab.id)} aria-controls="contents-places" />
        ))}
      </Tabs>
      <Box role="tabpanel" id="contents-places" aria-labelledby={`tab-${id}`}>
        <Suspense>
          <List />
        </Suspense>
      </Box>
    </>
  );
}
