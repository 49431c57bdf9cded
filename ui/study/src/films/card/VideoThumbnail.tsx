import { ExternalLink, RotateCcw } from 'lucide-react';
import { type MouseEvent, useEffect } from 'react';

import type { EventFields } from '../../analytics/DataLayerQueue.ts';
import type { VantrelsEvents } from '../../analytics/VantrelsEvents.ts';
import type { StudyAsset } from '../../assets/studyAsset.ts';
import { BookmarkRibbonIcon, PlayIcon } from '../../icons/icons.tsx';
import { SrOnlyText } from '../../pieces/SrOnlyText.tsx';
import type { StylesOf } from '../../plan/stylesOf.ts';
import { useUserAssetContext } from '../../provider/UserAssetProvider.tsx';
import { useUserBookmarkContext } from '../../provider/UserBookmarkProvider.tsx';
import { useText } from '../texts/index.ts';

import css from './card.module.css';

export interface VideoThumbnailProps {
  asset: StudyAsset;
  /** Opens the film's page, or nothing where it is empty; without it the film plays in its place. */
  address?: string;
  onClick: (event: MouseEvent) => void;
  onWatchAgainClick: (event: MouseEvent) => void;
  events: VantrelsEvents;
  assetTrackingData?: EventFields;
  config: {
    hideBookmark?: boolean;
    hideCompleted?: boolean;
    enableTooltipOverlay?: boolean;
    linkText?: string;
  };
  classes: StylesOf<
    | 'thumbWrapper'
    | 'thumbInnerContainer'
    | 'bookmarkIcon'
    | 'watchAgainBadge'
    | 'reloadIcon'
    | 'playIcon'
    | 'playIconWrapper'
    | 'tooltipOverlayLinkIconStyles'
    | 'tooltipOverlayIconWrapper'
    | 'tooltipOverlayLinkStyles'
  >;
}

/** The picture of a film that isn't playing, and what the user has done with the film. */
export function VideoThumbnail(props: VideoThumbnailProps) {
  const { asset, address, onClick, onWatchAgainClick, events, config, classes } = props;
  const { title = '', thumbUrl } = asset.params ?? {};
  const say = useText();
  const { userAssetMetadata } = useUserAssetContext();
  const { userBookmarks, initBookmarks } = useUserBookmarkContext();
  const isCompleted = userAssetMetadata?.[asset.id]?.completed ?? false;

  useEffect(() => {
    if (!config.hideBookmark) initBookmarks();
  }, [config.hideBookmark, initBookmarks]);

  const press = (event: MouseEvent) => {
    event.stopPropagation();
    (isCompleted ? onWatchAgainClick : onClick)(event);
    events.sendEventSelectVideo('Click', props.assetTrackingData ?? {});
  };
  const content = (
    <span className={css.thumbInner} style={classes.thumbInnerContainer}>
      {thumbUrl && <img src={thumbUrl} alt="" loading="lazy" decoding="async" />}
      {userBookmarks?.[asset.id] && !config.hideBookmark && (
        <span className={css.ribbon}>
          <BookmarkRibbonIcon style={classes.bookmarkIcon} />
          <SrOnlyText>{say('Bookmarked')}</SrOnlyText>
        </span>
      )}
      {isCompleted && !config.hideCompleted ? (
        <span className={css.again} style={classes.watchAgainBadge}>
          <RotateCcw aria-hidden size={16} style={classes.reloadIcon} />
          {say('Watch-it-again')}
        </span>
      ) : (
        <span className={css.play} style={classes.playIconWrapper}>
          <PlayIcon style={{ width: 45, height: 45, ...classes.playIcon }} />
        </span>
      )}
      {address !== undefined && config.enableTooltipOverlay && (
        <span className={css.tooltip} style={classes.tooltipOverlayIconWrapper}>
          <ExternalLink aria-hidden size={24} style={classes.tooltipOverlayLinkIconStyles} />
          <span style={classes.tooltipOverlayLinkStyles}>{config.linkText}</span>
        </span>
      )}
    </span>
  );
  const look = { className: css.thumb, style: classes.thumbWrapper, onClick: press };
  // The keys reach the card's own link, which leads there, too.
  if (address) {
    return (
      <a href={address} target="_blank" rel="nofollow" tabIndex={-1} aria-hidden {...look}>
        {content}
      </a>
    );
  }
  const name = say(isCompleted ? 'Watch-again' : 'Play', { title });
  return (
    <button type="button" aria-label={name} tabIndex={address === '' ? -1 : 0} {...look}>
      {content}
    </button>
  );
}
