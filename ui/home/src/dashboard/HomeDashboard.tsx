import Box from '@mui/material/Box';
import Snackbar from '@mui/material/Snackbar';
import useMediaQuery from '@mui/material/useMediaQuery';
import { getIsStudent } from '@velmora/framework/books';
import { eventManager } from '@velmora/framework/bus';
import { CONSTANTS } from '@velmora/framework/constants';
import { useOnline } from '@velmora/framework/page';
import { getStore } from '@velmora/framework/stores';
import { type CourseEntry, downloadManager } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';

import { shelf } from '../shelf/shelf.ts';
import { useBookCommands } from '../shelf/useBookCommands.tsx';
import { HeroDashboardController } from './controller/HeroDashboardController.tsx';
import { listCourseTabs } from './courseTabs.ts';
import { DashboardHost } from './host/DashboardHost.ts';
import { KeepingRoom } from './pieces/Kept.tsx';
import type { CourseTab } from './stores/courseCollection.ts';
import { Text } from './texts/index.ts';
import { CourseTabs } from './view/CourseTabs.tsx';
import { Promotions } from './view/Promotions.tsx';
import { StudyVideos } from './view/StudyVideos.tsx';

interface HomeDashboardProps {
  userId: string;
  /** Where the hero stands; nothing when there is no room for one. */
  top: HTMLElement | null;
  below: HTMLElement;
  onOpen: (book: CourseEntry, place?: { pageId: string; fragment: string }) => void;
  /** Told how many courses there are to choose from. */
  onCourses: (count: number) => void;
}

/** What to study next: the courses of the user, the hero of the one that is open, and further channels. */
export const HomeDashboard = observer(function HomeDashboard({
  userId,
  top,
  below,
  onOpen,
  onCourses,
}: HomeDashboardProps) {
  const [host] = useState(() => new DashboardHost(userId));
  const [controller] = useState(() => new HeroDashboardController(host));
  const [commands, removal] = useBookCommands(onOpen);
  const isOnline = useOnline();
  const isNarrow = useMediaQuery('(max-width: 1023px)', { noSsr: true });
  host.commands = { ...commands, openAt: onOpen };

  useEffect(() => {
    controller.init();
    eventManager.publish('BOOKSHELF_AND_LOCATION_FETCHED');
    eventManager.publish('SET_HERO_DASHBOARD');
    return () => controller.cleanup();
  }, [controller]);

  useDashboardNews(controller, isOnline);

  const { herobanner, coursecollection } = host.props;
  const books = (getStore('bookshelves')?.getAllBooks() ?? []) as CourseEntry[];
  const channels = isOnline ? coursecollection.channels : [];
  // Each hero has a configuration of its own, with which the open tab changes.
  const activeTab = herobanner.config && HeroDashboardController.activeCourseTab;
  const tabs = listCourseTabs(shelf.entries ?? [], books, channels, activeTab);

  const count = tabs.length;
  useEffect(() => onCourses(count), [onCourses, count]);

  const choose = (tab: CourseTab) => {
    const show = () =>
      controller.setHeroDashboard({
        fetchVantrels: true,
        courseList: tabs.map((one) => ({ ...one, active: one.id === tab.id })),
      });
    show();
    const { template } = HeroDashboardController.activeCourseTab ?? {};
    void herobanner.fetchActiveBookVantrelsAccess(() => {
      const book = controller.findHeroBook();
      if (book && controller.getTemplate(book) !== template) show();
    });
    controller.handleCourseTabEvents();
  };

  return (
    <>
      {top &&
        createPortal(
          <Box sx={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
            {tabs.length > 1 && <CourseTabs tabs={tabs} onChoose={choose} />}
            <Box sx={{ flex: 1, minHeight: 0 }}>
              <KeepingRoom>{controller.renderHeroDashboard(isNarrow)}</KeepingRoom>
            </Box>
          </Box>,
          top,
        )}
      {createPortal(
        <>
          <Box sx={BELOW}>{controller.renderPopularChannelSlider()}</Box>
          <Box sx={{ ...BELOW, ...HEADED }}>{isOnline && <StudyVideos userId={userId} books={books} />}</Box>
          <Box sx={BELOW}>{isOnline && books.every(isOfStudent) && <Promotions userId={userId} />}</Box>
        </>,
        below,
      )}
      {removal}
      <Snackbar
        open={host.state.message !== undefined}
        autoHideDuration={6000}
        onClose={() => host.say(undefined)}
        message={host.state.message && <Text id={host.state.message} />}
      />
    </>
  );
});

const isOfStudent = (book: CourseEntry) => getIsStudent(book);

const BELOW = { mt: 6, '&:empty': { display: 'none' } };

/** A heading above nothing takes no room either. */
const HEADED = { '&:not(:has(section > * + *, button))': { display: 'none' } };

/** Follows what changes while the page stands: the network, the shelf, and which book the hero shows. */
function useDashboardNews(controller: HeroDashboardController, isOnline: boolean): void {
  const { context: host } = controller;
  const { herobanner } = host.props;

  useEffect(() => {
    if (!isOnline) return;
    void host.fetchOwnChannels();
    void herobanner.fetchPopularVantrels(() =>
      controller.updateOrvixPopularVantrels(
        herobanner.popularVantrels,
        HeroDashboardController.activeCourseTab,
      ),
    );
  }, [controller, host, herobanner, isOnline]);

  const listed = getStore('bookshelves')
    ?.bookList.map(({ id, course_id, isArchived }) => [id, course_id, isArchived].join())
    .join(' ');
  const known = useRef(`${listed} ${isOnline}`);
  useEffect(() => {
    const now = `${listed} ${isOnline}`;
    if (known.current === now) return;
    known.current = now;
    const isOfChannel = HeroDashboardController.activeCourseTab?.template === CONSTANTS.BANNER_TYPE.CHANNEL;
    // A study-video course has nothing to show without a network.
    if (isOfChannel && !isOnline) controller.setDesktopHeroDashboard();
    else controller.setActiveDashboard();
  }, [controller, listed, isOnline]);

  // Each hero has a record of its own, with contents still to come.
  const { titleInfo } = herobanner;
  const isStored = downloadManager.isDownloaded(String(titleInfo?.product_id ?? ''));
  useEffect(() => {
    if (titleInfo) controller.fetchAsset(controller.findHeroBook());
  }, [controller, titleInfo, isStored]);
}
