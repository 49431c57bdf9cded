import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import { ChevronDown, ChevronRight, Pause, Play } from 'lucide-react';
import type { ReactNode } from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { type PlaylistLookName, playlistLooks } from './playlistLooks.table.ts';
import type { TreeNodeProps, TreeParentProps } from './PlaylistTreeList.tsx';

import css from './PlaylistRows.module.css';

export interface PlaylistRowProps {
  look: PlaylistLookName;
  titleField?: string;
  /** Whether the player plays. */
  isPlaying: boolean;
}

/** A chapter. Closed, it also tells that the current item lies in it. */
export function PlaylistParentNode(props: TreeParentProps & PlaylistRowProps) {
  const { node, depth, onSelect, renderNestedChildren, look, titleField = 'title', isPlaying } = props;
  const { hasAudio, isExpanded, status, wasPreviouslyPlaying } = node;
  const classes = playlistLooks[look];
  if (!hasAudio) return null;
  const isCurrent = !isExpanded && status === 1;
  const Chevron = isExpanded ? ChevronDown : ChevronRight;
  return (
    <li className={css.item}>
      {/* Its title stands deeper than the linter looks. */}
      {/* oxlint-disable-next-line jsx-a11y/control-has-associated-label */}
      <button
        type="button"
        aria-expanded={isExpanded}
        className={joinClasses(
          css.row,
          css.parent,
          classes.parent,
          wasPreviouslyPlaying && classes.parentPlayed,
          isCurrent && classes.parentPlaying,
        )}
        style={indent(depth)}
        onClick={() => onSelect?.(node)}
      >
        <span
          className={joinClasses(
            css.main,
            classes.parentContent,
            classes.parentMain,
            isCurrent && classes.parentContentPlaying,
          )}
        >
          <span className={joinClasses(css.icon, classes.iconWrapper)}>
            {isCurrent && <NowPlaying />}
            {isCurrent && isPlaying ? <PlayingIcon /> : <Chevron aria-hidden size={18} />}
          </span>
          <span className={joinClasses(classes.parentTitle, isCurrent && classes.parentTitleSelected)}>
            {drawTitle(node[titleField])}
          </span>
        </span>
      </button>
      {isExpanded && (
        <ul className={joinClasses(css.list, classes.nestedChildren)}>{renderNestedChildren()}</ul>
      )}
    </li>
  );
}

/** An item. The current one plays and pauses. */
export function PlaylistLeafNode(props: TreeNodeProps & PlaylistRowProps) {
  const { node, depth, onSelect, look, titleField = 'title', isPlaying } = props;
  const { audio, status, wasPreviouslyPlaying, list } = node;
  const classes = playlistLooks[look];
  if (!audio || (look === 'default' && list)) return null;
  const isCurrent = status === 1;
  return (
    <li className={css.item}>
      <button
        type="button"
        data-id={audio.id ?? ''}
        aria-current={isCurrent || undefined}
        className={joinClasses(
          css.row,
          classes.leaf,
          wasPreviouslyPlaying && classes.leafPlayed,
          isCurrent && classes.leafPlaying,
        )}
        style={indent(depth)}
        onClick={() => onSelect?.(node)}
      >
        <span
          className={joinClasses(
            css.icon,
            isCurrent && classes.iconWrapper,
            isCurrent && classes.playingIconContainer,
          )}
        >
          {isCurrent && <NowPlaying />}
          {isCurrent && <CurrentIcon isPlaying={isPlaying} classes={classes} />}
        </span>
        <span className={joinClasses(isCurrent && classes.leafContentPlaying)}>
          <span className={joinClasses(classes.leafTitle, isCurrent && classes.leafTitleSelected)}>
            {drawTitle(node[titleField])}
          </span>
        </span>
      </button>
    </li>
  );
}

/** While it plays, the moving icon gives way to the one that pauses as the pointer comes. */
function CurrentIcon({
  isPlaying,
  classes,
}: {
  isPlaying: boolean;
  classes: (typeof playlistLooks)['pellum'];
}) {
  if (!isPlaying) {
    return (
      <Play
        aria-hidden
        size={16}
        fill="currentColor"
        className={joinClasses(classes.audioPlayIcon, 'audio-play')}
      />
    );
  }
  return (
    <>
      <span className={joinClasses(css.moving, classes.playIcon)}>
        <PlayingIcon />
      </span>
      <Pause
        aria-hidden
        size={16}
        fill="currentColor"
        className={joinClasses(css.pause, classes.pauseIcon)}
      />
    </>
  );
}

function NowPlaying() {
  return <span className="sr-only">{useMediaText()('NowPlaying')}</span>;
}

/** Three stripes that rise and fall. */
export function PlayingIcon() {
  return (
    <span
      aria-hidden
      className={joinClasses(css.playing, 'playing-icon__circle playing-icon__circle--animate')}
    >
      <span className="playing-icon__stripe playing-icon__stripe--first" />
      <span className="playing-icon__stripe playing-icon__stripe--middle" />
      <span className="playing-icon__stripe playing-icon__stripe--last" />
    </span>
  );
}

function drawTitle(title: unknown): ReactNode {
  return Utilities.textFromContent(title as Content);
}

function indent(depth: number) {
  return { paddingInlineStart: `${depth * 12}px` };
}
