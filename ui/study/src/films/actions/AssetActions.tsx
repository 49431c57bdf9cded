import Tooltip from '@mui/material/Tooltip';
import { Bookmark, CircleCheck } from 'lucide-react';
import { type CSSProperties, type ReactNode, useEffect, useState } from 'react';

import type { EventFields } from '../../analytics/DataLayerQueue.ts';
import { VantrelsEventFactory, type VantrelsEvents } from '../../analytics/VantrelsEvents.ts';
import type { StudyAsset } from '../../assets/studyAsset.ts';
import { BookmarkRibbonIcon } from '../../icons/icons.tsx';
import type { StylesOf } from '../../plan/stylesOf.ts';
import { useVantrelsContext } from '../../provider/VantrelsProvider.tsx';
import { useText } from '../texts/index.ts';
import { AssetActionsMenu } from './AssetActionsMenu.tsx';
import { AssetVote, type AssetVoteProps } from './AssetVote.tsx';
import { useAssetToggles } from './useAssetToggles.ts';

import css from './actions.module.css';

export interface AssetActionsProps extends Pick<AssetVoteProps, 'onRankChange'> {
  asset: StudyAsset;
  config?: { hideBookMarkAction?: boolean; hideCompleteAction?: boolean; hideRanksAction?: boolean };
  classes?: AssetVoteProps['classes'] & {
    /** The "active" ones are those of an asset that is bookmarked or completed. */
    actions?: StylesOf<
      | 'wrapper'
      | 'innerWrapper'
      | 'activeBookmark'
      | 'inactiveBookmark'
      | 'activeBookmarkIcon'
      | 'inactiveBookmarkIcon'
      | 'activeCompleted'
      | 'inactiveCompleted'
      | 'activeCompletedIcon'
      | 'inactiveCompletedIcon'
    >;
  };
  /** Told the new state. */
  onBookmarkClick?: (state: 'bookmarked' | 'unbookmarked') => void;
  onCompleteClick?: (state: 'completed' | 'uncompleted') => void;
  events?: VantrelsEvents;
  assetTrackingData?: EventFields;
}

/** What the user can do with a study video besides watching it. */
export function AssetActions(props: AssetActionsProps) {
  const { asset, config = {}, classes, assetTrackingData } = props;
  const { events = VantrelsEventFactory.getInstance() } = props;
  const { hideBookMarkAction = false, hideCompleteAction = false, hideRanksAction = false } = config;
  const say = useText();
  const [refused, setRefused] = useState<string>();
  const onSaved = (isSaved: boolean) => setRefused(isSaved ? undefined : asset.id);
  const { isBookmarked, isCompleted, toggleBookmark, toggleCompleted, initBookmarks } = useAssetToggles({
    ...props,
    events,
    onSaved,
  });
  useEffect(() => {
    if (!hideBookMarkAction) initBookmarks();
  }, [hideBookMarkAction, initBookmarks]);

  const own = classes?.actions ?? {};
  return (
    <div className={css.row} style={own.innerWrapper}>
      {!hideRanksAction && (
        <AssetVote
          rank={asset.params?.metadata?.rank ?? 0}
          assetId={asset.id}
          assetTitle={asset.params?.title}
          onRankChange={props.onRankChange}
          onSaved={onSaved}
          classes={classes}
          events={events}
          assetTrackingData={assetTrackingData}
        />
      )}
      {!hideBookMarkAction && (
        <Toggle
          name={say('Bookmark')}
          isOn={isBookmarked}
          onToggle={toggleBookmark}
          className={css.bookmark}
          style={isBookmarked ? own.activeBookmark : own.inactiveBookmark}
        >
          {isBookmarked ? (
            <BookmarkRibbonIcon style={own.activeBookmarkIcon} />
          ) : (
            <Bookmark aria-hidden size={20} style={own.inactiveBookmarkIcon} />
          )}
        </Toggle>
      )}
      {!hideCompleteAction && (
        <Toggle
          name={say('Complete')}
          isOn={isCompleted}
          onToggle={toggleCompleted}
          className={css.complete}
          style={isCompleted ? own.activeCompleted : own.inactiveCompleted}
        >
          <CircleCheck
            aria-hidden
            size={22}
            data-on={isCompleted}
            style={isCompleted ? own.activeCompletedIcon : own.inactiveCompletedIcon}
          />
        </Toggle>
      )}
      <AssetActionsMenu
        isCompleted={isCompleted}
        isBookmarked={isBookmarked}
        config={config}
        onCompleteCallbackClick={toggleCompleted}
        onBookmarkCallbackClick={toggleBookmark}
      />
      {refused === asset.id && (
        <p ref={bringIntoView} role="alert" className={css.failure}>
          {say('Not-saved')}
        </p>
      )}
    </div>
  );
}

/** Below the buttons, the end of a list may hide it. */
function bringIntoView(line: HTMLElement | null): void {
  line?.scrollIntoView({ block: 'nearest' });
}

interface ToggleProps {
  name: string;
  isOn: boolean;
  onToggle: () => void;
  className?: string;
  style?: CSSProperties;
  children: ReactNode;
}

/** It waits for the user's record, without which nothing is kept. */
function Toggle({ name, isOn, onToggle, className, style, children }: ToggleProps) {
  const { userData } = useVantrelsContext();
  return (
    <Tooltip title={name}>
      <span className={className}>
        <button
          type="button"
          aria-label={name}
          aria-pressed={isOn}
          disabled={!userData}
          className={css.toggle}
          style={style}
          onClick={onToggle}
        >
          {children}
        </button>
      </span>
    </Tooltip>
  );
}
