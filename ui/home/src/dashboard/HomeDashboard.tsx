import Box from '@mui/material/Box';
import Snackbar from '@mui/material/Snackbar';
import useMediaQuery from '@mui/material/useMediaQuery';
import { getIsStudent } from '@velmora/framework/books';
import { eventBus } from '@velmora/framework/bus';
import { CONSTANTS } from '@velmora/framework/constants';
import { useOnline } from '@velmora/framework/page';
import { getStore } from '@velmora/framework/stores';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { createPortal } from 'react-dom';

import { shelf } from '../shelf/shelf.ts';
import { useBookCommands } from '../shelf/useBookCommands.tsx';
import { HeroDashboardController } from './controller/HeroDashboardController.tsx';
import { listCourseTabs } from './courseTabs.ts';
import type { HeroShape } from './heroRoom.tsx';
import { DashboardHost } from './host/DashboardHost.ts';
import { KeepingRoom } from './pieces/Kept.tsx';
import type { CourseTab } from './stores/courseCollection.ts';
import { Text } from './texts/index.ts';
import { useDashboardNews } from './useDashboardNews.ts';
import { CourseTabs } from './view/CourseTabs.tsx';
import { Promotions } from './view/Promotions.tsx';
import { StudyVideos } from './view/StudyVideos.tsx';

interface HomeDashboardProps {
  userId: string;
  /** Where the hero stands; nothing when there is no room for one. */
  top: HTMLElement | null;
  below: HTMLElement;
  onOpen: (book: CourseEntry, place?: { pageId: string; fragment: string }) => void;
  /** Told what room the hero of the open tab needs. */
  onShape: (shape: HeroShape) => void;
}

/** What to study next: the courses of the user, the hero of the one that is open, and further channels. */
export const HomeDashboard = observer(function HomeDashboard({
  userId,
  top,
  below,
  onOpen,
  onShape,
}: HomeDashboardProps) {
  const [host] = useState(() => new DashboardHost(userId));
  const [controller] = useState(() => new HeroDashboardController(host));
  const [commands, removal] = useBookCommands(onOpen);
  const isOnline = useOnline();
  const isNarrow = useMediaQuery('(max-width: 1023px)', { noSsr: true });
  host.commands = { ...commands, openAt: onOpen };

  useEffect(() => {
    controller.init();
    eventBus.publish('BOOKSHELF_AND_LOCATION_FETCHED_TOPIC');
    eventBus.publish('SET_HERO_DASHBOARD_TOPIC');
    return () => controller.cleanup();
  }, [controller]);

  const { message } = host.state;
  const { herobanner, coursecollection } = host.props;
  const books = (getStore('bookshelves')?.getAllBooks() ?? []) as CourseEntry[];
  const channels = isOnline ? coursecollection.channels : [];
  // Each hero has a configuration of its own, with which the open tab changes.
  const activeTab = herobanner.config && HeroDashboardController.activeCourseTab;
  const tabs = listCourseTabs(shelf.entries ?? [], books, channels, activeTab);

  useDashboardNews(controller, isOnline, tabs);

  // Whoever has no book finds a study-video course beside the welcome.
  const hasTabs = tabs.length > (tabs.length > channels.length ? 1 : 0);
  const { bannerType } = herobanner;
  useEffect(() => {
    if (bannerType) onShape({ hasTabs, isWelcome: bannerType === CONSTANTS.BANNER_TYPE.MARKETING_TEMPLATE });
  }, [onShape, hasTabs, bannerType]);

  const choose = (tab: CourseTab) => {
    controller.setHeroDashboard({
      fetchVantrels: true,
      courseList: tabs.map((one) => ({ ...one, active: one.id === tab.id })),
    });
    controller.followAccess();
    controller.handleCourseTabEvents();
  };

  return (
    <>
      {top &&
        createPortal(
          <Box sx={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
            {hasTabs && <CourseTabs tabs={tabs} onChoose={choose} />}
            <Box sx={{ flex: 1, minHeight: 0 }}>
              <KeepingRoom>{controller.renderHeroDashboard(isNarrow)}</KeepingRoom>
            </Box>
          </Box>,
          top,
        )}
      {createPortal(
        <>
          <Box sx={BELOW}>{controller.renderPopularChannelSlider(isNarrow)}</Box>
          <Box sx={{ ...BELOW, ...HEADED }}>{isOnline && <StudyVideos userId={userId} books={books} />}</Box>
          {/* They would stand there without their pictures. */}
          <Box sx={BELOW}>
            {isOnline && !shelf.hasFailed && books.every(isOfStudent) && <Promotions userId={userId} />}
          </Box>
        </>,
        below,
      )}
      {removal}
      {message && (
        <Snackbar
          key={message.number}
          open={message.isOpen}
          autoHideDuration={6000}
          onClose={() => host.endMessage()}
          message={<Text id={message.text} />}
        />
      )}
    </>
  );
});

const isOfStudent = (book: CourseEntry) => getIsStudent(book);

const BELOW = { mt: 6, '&:empty': { display: 'none' } };

/** A heading above nothing takes no room either. */
const HEADED = { '&:not(:has(section > * + *, button))': { display: 'none' } };
