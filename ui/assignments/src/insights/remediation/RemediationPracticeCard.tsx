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
    border: `1px solid ${tokens.cardBorderColor}`,
  },
  cardHeadWrapper: { height: 48, background: 'light-dark(#EBF9F0, #1f4a33)' },
  cardHeadTitleStyles: {
    color: 'light-dark(#000, #fff)',
    fontSize: 16,
    fontWeight: 700,
    textTransform: 'capitalize',
  },
  channelLinkStyles: { width: '100%', color: 'light-dark(#655591, #c3b7ec)', fontSize: 14 },
} as const;

/** A question that helps with a topic, answered on the study-video site. */
export function RemediationPracticeCard({
  asset,
  user,
  channelId,
  env,
  onSeeInVantrelsLinkClick,
}: CardProps) {
  return (
    <VantrelsProvider channelId={channelId} env={env} user={user}>
      <VantrelsPracticeCard
        key={asset.id}
        asset={asset}
        source="FennicMiniplayer_PracticeProblem"
        classes={CLASSES}
        config={CONFIG}
        onSeeInVantrelsLinkClick={(address, event) => onSeeInVantrelsLinkClick?.(address, event)}
      />
    </VantrelsProvider>
  );
}
