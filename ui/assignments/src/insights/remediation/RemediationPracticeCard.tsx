import { tokens } from '../../foundation/styles/tokens.ts';
import type { CardProps } from './remediationProps.ts';
import { VantrelsPracticeCard, VantrelsProvider } from './studyCards.ts';

const CONFIG = {
  cardHeadText: 'Problem',
  buttonText: 'View answer in Korvath',
  linkText: 'Answer in Korvath',
  playMode: false,
};
const CLASSES = {
  root: {
    boxSizing: 'border-box',
    width: '100%',
    minHeight: 'var(--card-height)',
    maxHeight: 'var(--card-height)',
    overflow: 'hidden',
    border: `1px solid ${tokens.color_elevation_alpha_12}`,
  },
  cardHeadWrapper: { height: 48, background: '#EBF9F0' },
  cardHeadTitleStyles: { color: '#000000', fontSize: 16, fontWeight: 700, textTransform: 'capitalize' },
  channelLinkStyles: { width: '100%', color: '#655591', fontSize: 14 },
};
const NO_TRACKING = {};

interface RemediationPracticeCardProps extends CardProps {
  trackingGlobalData?: Readonly<Record<string, string>>;
}

/** A question that helps with a topic, answered on the study-video site. */
export function RemediationPracticeCard({
  asset,
  user,
  channelId,
  env,
  trackingGlobalData = NO_TRACKING,
  onSeeInVantrelsLinkClick,
}: RemediationPracticeCardProps) {
  return (
    <VantrelsProvider channelId={channelId} env={env} user={user}>
      <VantrelsPracticeCard
        key={asset.id}
        asset={asset}
        source="FennicMiniplayer_PracticeProblem"
        channelId={channelId}
        env={env}
        trackingGlobalData={trackingGlobalData}
        classes={CLASSES}
        config={CONFIG}
        onSeeInVantrelsLinkClick={(address, event) => onSeeInVantrelsLinkClick?.(address, event)}
      />
    </VantrelsProvider>
  );
}
