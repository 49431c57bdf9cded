import Box from '@mui/material/Box';
import { getActiveBooks } from '@velmora/framework/books';
import { ErrorBoundary, useOnline } from '@velmora/framework/page';
import { getStore } from '@velmora/framework/stores';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { lazy, type ReactNode, Suspense, useEffect, useState } from 'react';

import { HeroRoom, type HeroShape } from '../dashboard/heroRoom.tsx';
import { recallOwnChannels } from '../dashboard/ownChannels.ts';
import { arrangeByCourse } from '../shelf/courseShelves.ts';
import { shelf } from '../shelf/shelf.ts';

const loadDashboard = () => import('../dashboard/HomeDashboard.tsx');
const HomeDashboard = lazy(async () => ({ default: (await loadDashboard()).HomeDashboard }));

interface DashboardFrameProps {
  onOpen: (book: CourseEntry, place?: { pageId: string; fragment: string }) => void;
  children: ReactNode;
}

/**
 * Keeps the dashboard's places above and below the shelf, which is there first. The dashboard draws into them once it
 * has loaded.
 */
export const DashboardFrame = observer(function DashboardFrame({ onOpen, children }: DashboardFrameProps) {
  const isOnline = useOnline();
  const [top, setTop] = useState<HTMLElement | null>(null);
  const [below, setBelow] = useState<HTMLElement | null>(null);
  useEffect(() => {
    // It comes while the service lists the books.
    loadDashboard().catch(() => undefined);
  }, []);
  const userId = getStore('user')?.id ?? '';
  const books = getActiveBooks(shelf.entries);
  const [known, setKnown] = useState<HeroShape>();
  const hasBooks = books.some(({ isArchived }) => !isArchived);
  const courses = arrangeByCourse(books).shelves.length + (isOnline ? recallOwnChannels(userId).length : 0);
  // Before the first list is there, room is kept for a user of several courses.
  const isListed = shelf.entries !== undefined;
  const isAwaited = shelf.isLoading && !shelf.hasFailed;
  const guess = { hasTabs: courses > (hasBooks ? 1 : 0), isWelcome: !hasBooks };
  const shape = known ?? (isListed ? guess : { hasTabs: true, isWelcome: false });
  // Those without a book are led to the shop, which needs a connection.
  const hasHero = hasBooks || (isOnline && (isListed || isAwaited));

  return (
    <>
      {hasHero && (
        <HeroRoom {...shape}>
          <Box
            ref={setTop}
            sx={{
              height: '100%',
              '&:empty': { borderRadius: 1.5, bgcolor: 'background.paper', boxShadow: 1 },
            }}
          />
        </HeroRoom>
      )}
      <div data-title="library" data-order={2}>
        {children}
      </div>
      <div ref={setBelow} />
      {isListed && below && (
        // The shelf works without it.
        <ErrorBoundary fallback={null}>
          <Suspense>
            <HomeDashboard
              key={userId}
              userId={userId}
              top={hasHero ? top : null}
              below={below}
              onOpen={onOpen}
              onShape={setKnown}
            />
          </Suspense>
        </ErrorBoundary>
      )}
    </>
  );
});
