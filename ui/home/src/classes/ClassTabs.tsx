import Box from '@mui/material/Box';
import CircularProgress from '@mui/material/CircularProgress';
import { AssignmentsContainer, CustomTabs, EmptyStateCard } from '@velmora/assignments/foundation';
import { useOnline } from '@velmora/framework/page';
import { getStore } from '@velmora/framework/stores';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { Suspense, useEffect, useRef } from 'react';
import { useIntl } from 'react-intl';
import { useLocation, useNavigate } from 'react-router';

import { classKey, type ClassRoom, isClassOfInstructor, openClassRoom } from './ClassRoom.ts';
import { fillClassStores } from './classStores.ts';
import { KeptPlace } from './KeptPlace.tsx';
import { CLASS_TABS } from './tabs.table.ts';
import { useText } from './texts/index.ts';

interface ClassTabsProps {
  book: CourseEntry;
  /** The first one without it. */
  tab?: string;
}

/** What there is to see of a class. The home page has its first tab; any other leads to the page of the class. */
export const ClassTabs = observer(function ClassTabs({ book, tab }: ClassTabsProps) {
  const isOnline = useOnline();
  const { locale } = useIntl();
  const room = openClassRoom(book, getStore('user')?.id ?? '');
  const { facts } = room;

  useEffect(() => {
    if (!isOnline) return undefined;
    const load = () => void room.load();
    load();
    // Students answer meanwhile, and other windows change the class.
    window.addEventListener('focus', load);
    return () => window.removeEventListener('focus', load);
  }, [room, isOnline]);
  useEffect(() => {
    if (facts) fillClassStores(facts);
  }, [facts]);

  return (
    <AssignmentsContainer locale={locale}>
      <KeptPlace isShown={isOnline}>
        <Tabs key={classKey(book)} room={room} tab={tab} />
      </KeptPlace>
      {!isOnline && <OfflineCard />}
    </AssignmentsContainer>
  );
});

function OfflineCard() {
  const say = useText();
  return (
    <EmptyStateCard iconName="InlineWarningIcon" title={say('offlineTitle')} description={say('offline')} />
  );
}

const Tabs = observer(function Tabs({ room, tab }: { room: ClassRoom; tab?: string }) {
  const say = useText();
  const navigate = useNavigate();
  const { search } = useLocation();
  /** Where each tab was left: whoever comes back goes on there. */
  const places = useRef<Record<string, string>>({});
  const { facts, hasFailed, isRefused, book } = room;
  const role = isClassOfInstructor(book) ? 'instructor' : 'student';
  const tabs = CLASS_TABS.filter((one) => one.for === role);
  const shown = tabs.find(({ id }) => id === tab) ?? tabs[0];
  if (!shown) return null;

  if (!facts && hasFailed) {
    return (
      <EmptyStateCard
        iconName="InlineWarningIcon"
        title={say(isRefused ? 'refusedTitle' : 'failedTitle')}
        description={say(isRefused ? 'refused' : 'failed')}
        showActions
        retryCTA={{ text: say('retry'), onClick: () => void room.refresh() }}
      />
    );
  }
  const waiting = (
    <Box sx={{ display: 'grid', placeItems: 'center', minHeight: '12rem' }}>
      <CircularProgress aria-label={say(shown.text)} />
    </Box>
  );
  return (
    <CustomTabs
      tabList={tabs.map(({ id, text }) => ({ id, label: say(text) }))}
      selectedTab={shown.id}
      onTabChange={(id) => {
        places.current[shown.id] = tab ? search : '';
        const address = `/classes/${classKey(book)}/${id}${places.current[id] ?? ''}`;
        void navigate(address, { replace: Boolean(tab) });
      }}
    >
      {() => (
        <Suspense fallback={waiting}>{facts ? <shown.Panel room={room} facts={facts} /> : waiting}</Suspense>
      )}
    </CustomTabs>
  );
});
