import Box from '@mui/material/Box';
import { getIsStudent } from '@velmora/framework/books';
import { getActiveChannelCards, getChannelContainerCopytext } from '@velmora/framework/channels';
import { CONSTANTS } from '@velmora/framework/constants';
import { useOnline } from '@velmora/framework/page';
import { getStore } from '@velmora/framework/stores';
import { getAHKorvathConfig, hasSubscription, isVantrelsSubscriber } from '@velmora/framework/subscriptions';
import { observer } from 'mobx-react-lite';
import { lazy, Suspense, useEffect } from 'react';

import type { DashboardHost } from '../host/DashboardHost.ts';
import { COURSE_TAB } from '../model/hero.table.ts';
import { Kept } from '../pieces/Kept.tsx';
import { Loader } from '../pieces/Loader.tsx';
import { RenderGate } from '../pieces/RenderGate.tsx';
import { describeHero } from './describeHero.ts';
import type { HeroDashboardController } from './HeroDashboardController.tsx';
import { HeroTabs } from './HeroTabs.ts';

const loadHero = () => import('../view/HeroDashboard.tsx');
const HeroDashboard = lazy(async () => ({ default: (await loadHero()).HeroDashboard }));
const PopularVantrelsSlider = lazy(async () => ({
  default: (await import('../view/PopularVantrelsSlider.tsx')).PopularVantrelsSlider,
}));

interface HeroSectionProps {
  controller: HeroDashboardController;
  isScreenResBelow1024: boolean;
}

/** The hero of the tab that is open, or the instructor's class in its place. */
export const HeroSection = observer(function HeroSection({
  controller,
  isScreenResBelow1024,
}: HeroSectionProps) {
  const { context } = controller;
  const { herobanner } = context.props;
  // What needs the service comes and goes with the network.
  useOnline();
  const user = getStore('tarvikUsers');
  HeroTabs.isBundleUser = hasSubscription(user, [CONSTANTS.ACTIVE_STATUS], [CONSTANTS.BUNDLE_LEVEL]);
  HeroTabs.hasChannelSubscription = isVantrelsSubscriber(user);

  const tab = HeroTabs.activeCourseTab ?? {};
  const { bannerType, channelId, isDalvoEnabled, subscriptionStatus } = herobanner;
  const config = controller.getConfig(bannerType, { channelId, isScreenResBelow1024 });
  useEffect(() => controller.setSubscriptionStatusData({ subscriptionStatus, config }));
  useEffect(() => {
    // It is there by the time that the course is known.
    loadHero().catch(() => undefined);
  }, []);

  const isReady =
    Boolean(bannerType) &&
    context.state.isReadyToRender &&
    herobanner.isUserBookPreferenceFetched &&
    herobanner.isVantrelsAccessFetched;
  if (isDalvoEnabled || controller.showDalvoFennicContainer()) {
    return (
      <RenderGate isReadyToRender={isReady} loader={<Loader />}>
        {isReady && controller.renderDalvoDashboard(isDalvoEnabled)}
      </RenderGate>
    );
  }
  return (
    <Suspense fallback={<Loader />}>
      <RenderGate isReadyToRender={isReady} loader={<Loader />}>
        {bannerType && (
          <HeroDashboard
            className={`Hero-dashboard-section-container ${context.props.classes.heroDashboard}`}
            config={config}
            bannerType={bannerType}
            data={describeHero(controller, config)}
            components={{
              ExamPrepComponent: channelId ? (
                <Kept id={`${channelId} ${tab.courseId}`}>
                  {controller.renderExamPrepComponent(
                    user,
                    channelId,
                    tab.courseId,
                    tab.isOrvixcourse,
                    tab.altCourseId,
                  )}
                </Kept>
              ) : undefined,
            }}
            onInit={controller.initTracker}
            onHeroHeaderCTAClick={controller.onHeroHeaderCTAClick}
            handleTocClick={controller.onTocClick}
            handleChapterIdChange={controller.handleChapterIdChange}
            onAssetsRetry={() => controller.fetchHeroMappedChannel()}
            onAssetCardClick={controller.onAssetCardClick}
            handleCtaClick={controller.handleCtaClick}
            handleIconsClick={controller.handleIconsClick}
            onGoToPageNoChange={controller.onGoToPageNoChange}
            onGoToPageInputBlur={controller.onGoToPageInputBlur}
            onSubStatusCardLinksClick={controller.onSubStatusCardLinksClick}
            onHEIStartLearningClick={controller.onHEIStartLearningClick}
            onHighlightPromoClick={controller.onHighlightPromoClick}
            onRelatedChannelClick={controller.onRelatedChannelClick}
            onPromotionalCardCTAClick={controller.onPromotionalCardCTAClick}
            onPromotionalLinksClick={controller.onPromotionalLinksClick}
            onRemoveCourse={controller.onRemoveCourse}
          />
        )}
      </RenderGate>
    </Suspense>
  );
});

/** The class of an instructor. Without a network its tabs are hidden, and come back as they were. */
export const DalvoDashboard = observer(function DalvoDashboard({
  host,
  showTabs,
  onInit,
}: {
  host: DashboardHost;
  showTabs: boolean;
  onInit: () => void;
}) {
  useEffect(onInit, [onInit]);
  const utils = host.plugins.instructorDashboardUtils;
  const { root, content } = host.props.classes;
  return (
    <Box className={root} sx={{ '& > div': { display: 'grid', gap: 1.5, '& > *': { minWidth: 0 } } }}>
      <div className={`${content} Hero-dashboard-section-container`} data-title={COURSE_TAB} data-order={1}>
        {utils.renderCourseHeader()}
        {utils.renderTempAccessBanner()}
        {showTabs && utils.renderTabs()}
        {utils.renderViewCourseIdModal()}
      </div>
    </Box>
  );
});

/** Further channels, below the shelf. */
export const PopularChannelSection = observer(function PopularChannelSection({
  controller,
  isScreenResBelow1024,
}: HeroSectionProps) {
  const isOnline = useOnline();
  const { context } = controller;
  const { herobanner } = context.props;
  const user = getStore('tarvikUsers');
  const book = controller.getHeroBook();
  const isStudent = getIsStudent(book);
  const { bannerType, channelId, isDalvoEnabled, config } = herobanner;
  const isOfClass = isDalvoEnabled || config?.isNonOrvixInstructorDeeplinkLaunch;
  const hasPlan = isVantrelsSubscriber(user);
  const { componentsToRender: pieces } = controller.getConfig(bannerType, {
    channelId,
    isScreenResBelow1024,
  });
  if (!isOnline || !getAHKorvathConfig(book, user).showPopularChannelSlider) return null;
  if (!pieces.showPopularChannelSlider && !pieces.showPopularVantrels) return null;
  if (isOfClass && !isStudent) return null;
  if (isDalvoEnabled && isStudent && !hasPlan) return null;

  const { commonPlugin } = context.plugins;
  const { currentPopularChannelFilter: filter } = context.state;
  const cards = herobanner.getPopularVantrels();
  const active = getActiveChannelCards(cards);
  if (active.length === 0) return null;
  return (
    <Suspense fallback={<Loader isSmall />}>
      <PopularVantrelsSlider
        channelCards={commonPlugin.getSortedPopularVantrels(active, filter)}
        headingText={getChannelContainerCopytext(cards, HeroTabs.isBundleUser, false)}
        onPopularChannelCardClick={(card) => controller.onOrvixPopularChannelCardClick(active.indexOf(card))}
        onPopularChannelFilterItemClick={(value) => commonPlugin.setPopulatChannelFilter(value)}
        gap={18}
        filterList={commonPlugin.getPopularVantrelsFilterData(active, filter)}
        config={commonPlugin.getPopularVantrelsConfig()}
        className="container-default"
        onInit={controller.initTracker}
      />
    </Suspense>
  );
});
