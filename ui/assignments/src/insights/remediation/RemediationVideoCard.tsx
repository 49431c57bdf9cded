import type { CardProps } from './remediationProps.ts';
import { VantrelsProvider, VantrelsVideoCard } from './studyCards.ts';

const TRACKING = { location_in_app: 'video-player' };
const CONFIG = {
  cardHeadText: 'Intro',
  linkText: 'Watch in Korvath',
  hideTitle: false,
  hideCardHead: false,
  hideCardTitle: false,
  hideDuration: false,
  hideMetadata: false,
  hideBookmark: false,
  hidePopoutVideo: false,
  hideVantrelsLink: false,
  hideCompleted: true,
  hideTutor: true,
  hideViews: true,
  hideComments: true,
  hideVotes: true,
  inlineVideoPlayer: false,
  disableRedirect: false,
  creatorNameOnly: false,
  enableHoverPreview: false,
  enableTooltipOverlay: false,
};
const VIDEO_CONFIG = {
  videoAutoplay: true,
  hideMetadata: true,
  hideTitle: false,
  hideTutor: false,
  hideStats: false,
  hideInfo: false,
  hideActions: false,
  hideBookMarkAction: false,
  hideCompleteAction: false,
  hideRanksAction: false,
};
const VIDEO_CLASSES = {
  playerWrapper: { borderRadius: '20px', border: 'none', background: 'transparent' },
};

/** A film that helps with a topic: a link to its page on the study-video site. */
export function RemediationVideoCard({ asset, onSeeInVantrelsLinkClick, ...place }: CardProps) {
  return (
    <VantrelsProvider {...place}>
      <VantrelsVideoCard
        key={asset.id}
        asset={asset}
        source="FennicMiniplayer"
        trackingGlobalData={TRACKING}
        config={CONFIG}
        videoConfig={VIDEO_CONFIG}
        videoClasses={VIDEO_CLASSES}
        onCardClick={onSeeInVantrelsLinkClick}
        onThumbnailClick={doNothing}
        onSeeInVantrelsLinkClick={(address, event) => onSeeInVantrelsLinkClick?.(address, event, true)}
      />
    </VantrelsProvider>
  );
}

function doNothing(): void {}
