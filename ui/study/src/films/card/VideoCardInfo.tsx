import Tooltip from '@mui/material/Tooltip';
import type { MouseEvent } from 'react';

import type { StudyAsset } from '../../assets/studyAsset.ts';
import { PopOutIcon } from '../../icons/icons.tsx';
import type { StylesOf } from '../../plan/stylesOf.ts';
import { getTutorName } from '../actions/AssetInfo.tsx';
import { getAssetAddress } from '../siteAddress.ts';
import { SiteLink } from '../SiteLink.tsx';
import { useText } from '../texts/index.ts';

import css from './card.module.css';

export interface VideoCardInfoProps {
  asset: StudyAsset;
  env: string;
  source?: string;
  /** The film can be moved out of the card. */
  isPlaying: boolean;
  onLinkClick?: (address: string, event: MouseEvent) => void;
  onPopOut: () => void;
  config: {
    creatorNameOnly?: boolean;
    hidePopoutVideo?: boolean;
    hideTitle?: boolean;
    hideTutor?: boolean;
    hideViews?: boolean;
    hideComments?: boolean;
    hideVotes?: boolean;
    hideVantrelsLink?: boolean;
    linkText?: string;
  };
  classes: StylesOf<
    | 'avatar'
    | 'title'
    | 'tutorName'
    | 'dotStyles'
    | 'viewsStyles'
    | 'channelLinkStyles'
    | 'channelLinkIconStyles'
  >;
}

export function VideoCardInfo(props: VideoCardInfoProps) {
  const { asset, env, source, isPlaying, onLinkClick, onPopOut, config, classes } = props;
  const { hideTutor = false, hideViews = false, hideComments = true, hideVotes = true } = config;
  const say = useText();
  const { creator, params: { title, metadata = {} } = {} } = asset;
  const counts = [
    { text: 'views', isHidden: hideViews, count: metadata.views },
    { text: 'comments', isHidden: hideComments, count: metadata.comments },
    { text: 'votes', isHidden: hideVotes, count: metadata.rank },
  ] as const;
  const shown = counts.filter(({ isHidden }) => !isHidden);
  const address = getAssetAddress(asset, env, source);
  return (
    <div className={css.info}>
      <div className={css.titleRow}>
        {!config.hideTitle && <h3 style={classes.title}>{title}</h3>}
        {!config.hidePopoutVideo && isPlaying && (
          <Tooltip title={say('Pop-out-video-player')}>
            <button
              type="button"
              aria-label={say('Pop-out-video-player')}
              className={css.popOut}
              onClick={onPopOut}
            >
              <PopOutIcon />
            </button>
          </Tooltip>
        )}
      </div>
      <div className={css.facts} data-columns={shown.length > 0 || !hideTutor}>
        <div className={css.counts}>
          {!hideTutor && creator?.name && (
            <span className={css.tutor} style={classes.tutorName}>
              {creator.thumb && <img src={creator.thumb} alt="" loading="lazy" style={classes.avatar} />}
              {say('By', { name: getTutorName(creator.name, config.creatorNameOnly) })}
            </span>
          )}
          {shown.map(({ text, count }) => (
            <span key={text} style={classes.viewsStyles}>
              <span aria-hidden className={css.dot} style={classes.dotStyles}>
                •
              </span>
              {say(text, { count: count ?? '' })}
            </span>
          ))}
        </div>
        {!config.hideVantrelsLink && address && (
          <SiteLink
            address={address}
            text={config.linkText || say('See-in-Korvath')}
            className={css.link}
            classes={classes}
            onClick={onLinkClick}
          />
        )}
      </div>
    </div>
  );
}
