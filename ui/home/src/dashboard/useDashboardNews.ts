import { getStore } from '@velmora/framework/stores';
import { isVantrelsSubscriber } from '@velmora/framework/subscriptions';
import { downloadManager } from '@velmora/pipeline/downloads';
import { useEffect, useRef } from 'react';

import { HeroDashboardController } from './controller/HeroDashboardController.tsx';
import type { CourseTab } from './stores/courseCollection.ts';

/** Follows what changes while the page stands: the network, the shelf, and which book the hero shows. */
export function useDashboardNews(
  controller: HeroDashboardController,
  isOnline: boolean,
  tabs: readonly CourseTab[],
): void {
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

  const wasOnline = useRef(isOnline);
  useEffect(() => {
    if (isOnline && !wasOnline.current) controller.catchUp();
    wasOnline.current = isOnline;
  }, [controller, isOnline]);

  // The course that is open may leave the shelf, and a study-video course goes with the network.
  const listed = JSON.stringify(tabs.map(({ id }) => id));
  const hasOpenTab = tabs.some(({ active }) => active);
  const known = useRef({ listed, hasOpenTab });
  useEffect(() => {
    const isNews = known.current.hasOpenTab || known.current.listed !== listed;
    if (!hasOpenTab && isNews) controller.setDesktopHeroDashboard();
    known.current = { listed, hasOpenTab };
  }, [controller, listed, hasOpenTab]);

  // A plan that was bought brings study videos to books that had none.
  const user = getStore('tarvikUsers');
  const hasPlan = user?.gpsSubscriptions ? isVantrelsSubscriber(user) : undefined;
  const hadPlan = useRef(hasPlan);
  useEffect(() => {
    const isNews = hadPlan.current !== undefined && hadPlan.current !== hasPlan;
    hadPlan.current = hasPlan;
    if (!isNews) return;
    getStore('bookshelves')?.forgetVantrelsAccess();
    controller.setActiveDashboard();
  }, [controller, hasPlan]);

  // Each hero has a record of its own, with contents still to come.
  const { titleInfo } = herobanner;
  const isStored = downloadManager.isDownloaded(String(titleInfo?.product_id ?? ''));
  useEffect(() => {
    if (titleInfo) controller.fetchAsset(controller.findHeroBook());
  }, [controller, titleInfo, isStored]);
}
