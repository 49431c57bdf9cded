import { useA11yId } from '../../a11y/index.ts';
import type { EventFields } from '../../analytics/DataLayerQueue.ts';
import { VantrelsEventFactory, type VantrelsEvents } from '../../analytics/VantrelsEvents.ts';
import { VoteArrowActiveIcon, VoteArrowIcon } from '../../icons/icons.tsx';
import type { StylesOf } from '../../plan/stylesOf.ts';
import { useUserAssetContext } from '../../provider/UserAssetProvider.tsx';
import { useVantrelsContext } from '../../provider/VantrelsProvider.tsx';
import { type RankAnswer, rankAsset } from '../../services/userAssets.ts';
import { useText } from '../texts/index.ts';

import css from './actions.module.css';

export interface AssetVoteProps {
  /** Votes for the asset less those against it. The host changes it. */
  rank: number;
  assetId: string;
  assetTitle?: string;
  onRankChange?: (answer: RankAnswer) => void;
  /** Told whether the service has taken a vote. */
  onSaved?: (isSaved: boolean) => void;
  classes?: {
    ranks?: StylesOf<
      | 'wrapper'
      | 'helpWrapper'
      | 'voteWrapper'
      | 'divider'
      | 'value'
      | 'activeUpVote'
      | 'inactiveUpVote'
      | 'activeDownVote'
      | 'inactiveDownVote'
      | 'activeUpVoteIcon'
      | 'inactiveUpVoteIcon'
      | 'activeDownVoteIcon'
      | 'inactiveDownVoteIcon'
    >;
  };
  events?: VantrelsEvents;
  assetTrackingData?: EventFields;
}

/** "Was this helpful?" A vote that is given again is taken back. */
export function AssetVote(props: AssetVoteProps) {
  const { rank, assetId, assetTitle: title = '', onRankChange, onSaved, classes, assetTrackingData } = props;
  const { events = VantrelsEventFactory.getInstance() } = props;
  const say = useText();
  const labelId = useA11yId('vote')('label');
  const { env, channelId, userConfig, userData } = useVantrelsContext();
  const { userAssetMetadata, updateAssetMetadata } = useUserAssetContext();
  const vote = userAssetMetadata?.[assetId]?.userRank ?? 0;
  const count = Math.max(rank, 0);
  const own = classes?.ranks ?? {};

  const press = async (value: 1 | -1) => {
    const { token } = userConfig ?? {};
    if (!userData || !token || !assetId) return;
    const newVote = vote === value ? 0 : value;
    const answer = await rankAsset(env, token, channelId, assetId, newVote);
    onSaved?.(answer !== null);
    if (answer === null) return;
    onRankChange?.(answer);
    updateAssetMetadata(assetId, { userRank: newVote });
    events.sendEventVoteOnStudyAsset(newVote, value, assetTrackingData);
  };

  const isUp = vote === 1;
  const isDown = vote === -1;
  const UpIcon = isUp ? VoteArrowActiveIcon : VoteArrowIcon;
  const DownIcon = isDown ? VoteArrowActiveIcon : VoteArrowIcon;
  return (
    <div
      // A fieldset can't stand in a row with its legend.
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
      role="group"
      aria-labelledby={labelId}
      className={css.vote}
      data-waiting={!userData}
      style={own.wrapper}
    >
      <span id={labelId} className={css.question} style={own.helpWrapper}>
        {say('Was-this-helpful')}
      </span>
      <div className={css.pill} style={own.voteWrapper}>
        <button
          type="button"
          aria-label={say(title ? 'Up-vote-for' : 'Up-vote', { count, title, more: String(rank > 1) })}
          aria-pressed={isUp}
          disabled={!userData}
          style={isUp ? own.activeUpVote : own.inactiveUpVote}
          onClick={() => void press(1)}
        >
          <UpIcon style={isUp ? own.activeUpVoteIcon : own.inactiveUpVoteIcon} />
          <span aria-hidden style={own.value}>
            {count}
          </span>
        </button>
        <span aria-hidden className={css.divider} style={own.divider} />
        <button
          type="button"
          aria-label={say(title ? 'Down-vote-for' : 'Down-vote', { title })}
          aria-pressed={isDown}
          disabled={!userData}
          style={isDown ? own.activeDownVote : own.inactiveDownVote}
          onClick={() => void press(-1)}
        >
          <DownIcon
            style={{ rotate: '180deg', ...(isDown ? own.activeDownVoteIcon : own.inactiveDownVoteIcon) }}
          />
        </button>
      </div>
    </div>
  );
}
