/*
 * Draws the playlist panel: a header with a close button above a scrolling tree of nodes. The tree
 * component walks the list and hands each node to a row component, the shared one for parents and
 * the one defined here for playable leaves. Choosing a row only calls back to the player, which
 * owns the open state and the selection handlers.
 */
import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import { Pause, Play, X } from 'lucide-react';
import type { Ref } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { joinClasses } from '../../controls/place/themes.ts';
import { AudioTooltip, type TooltipStyle } from '../../controls/tooltips/AudioTooltip.tsx';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { PlaylistNode } from '../container/playlist.ts';
import { PlayingIcon, PlaylistParentNode, type PlaylistRowProps } from '../playlists/PlaylistRows.tsx';
import { PlaylistTreeList, type TreeNodeProps } from '../playlists/PlaylistTreeList.tsx';

import css from './DriskPlaylist.module.css';

interface DriskPlaylistProps {
  list: readonly PlaylistNode[];
  isOpen: boolean;
  onClose: () => void;
  /** The scrolling area. */
  items: Ref<HTMLDivElement>;
  /**
   * Passed to the tree as its maxDepth.
   */
  depth?: number;
  titleField?: string;
  isPlaying: boolean;
  isMobile: boolean;
  onParentNodeSelect: (node: PlaylistNode) => void;
  onLeafNodeSelect: (node: PlaylistNode) => void;
  tooltipStyle: TooltipStyle;
}

/**
 * Closing adds the class 'hidden' but keeps the panel mounted, so the rows and the ref to the
 * scrolling area outlast it. What sits in the shared object reaches the row components as props,
 * which is how the leaf row learns isPlaying and isMobile.
 */
export function DriskPlaylist(props: DriskPlaylistProps) {
  const { isOpen, onClose, titleField, isPlaying, isMobile, tooltipStyle } = props;
  const close = useMediaText()('ClosePlaylist');
  return (
    <div className={joinClasses(css.playlist, 'drisk-audio-playlist', !isOpen && 'hidden')}>
      <div className="drisk-audio-playlist_container">
        <div className={joinClasses(css.header, 'drisk-audio-playlist-header')}>
          <span className={joinClasses(css.title, 'playlist-header-title')}>Playlist</span>
          <AudioTooltip value={close} tooltipStyle={tooltipStyle}>
            <IconButton size={32} aria-label={close} onClick={onClose}>
              <X aria-hidden size={20} />
            </IconButton>
          </AudioTooltip>
        </div>
        <div className={joinClasses(css.divider, 'playlist-divider')} />
        <div ref={props.items} className={joinClasses(css.items, 'drisk-audio-playlist-items')}>
          <ul className={css.list}>
            <PlaylistTreeList
              list={props.list}
              maxDepth={props.depth}
              onParentSelect={props.onParentNodeSelect}
              onLeafSelect={props.onLeafNodeSelect}
              ParentNode={PlaylistParentNode}
              LeafNode={DriskPlaylistLeafNode}
              shared={{ look: 'default' as const, titleField, isPlaying, isMobile }}
            />
          </ul>
        </div>
      </div>
    </div>
  );
}

/**
 * Indents by depth: 16 pixels a level plus 4, so depth 0 starts at 4px and depth 2 at 36px. A
 * press calls onSelect with the node whether or not it is the current one.
 */
function DriskPlaylistLeafNode(props: TreeNodeProps & PlaylistRowProps & { isMobile: boolean }) {
  const { node, depth, onSelect, isPlaying, isMobile } = props;
  // A leaf must have audio and no list of its own. An empty list array also counts as a list, so
  // such a node gives no row.
  if (!node.audio || node.list) return null;
  // Marks the row as selected and sets aria-current, which is left out altogether for other rows.
  // The playing and pause icons need isPlaying too; a current but paused row shows the play icon.
  const isCurrent = node.status === 1;
  return (
    <li className={css.item}>
      <button
        type="button"
        data-id={node.id ?? ''}
        aria-current={isCurrent || undefined}
        className={joinClasses(
          css.leaf,
          'drisk-audio-playlist-leaf-node',
          isCurrent && 'selected',
          isMobile && 'mobile',
        )}
        style={{ paddingInlineStart: `${depth * 16 + 4}px` }}
        onClick={() => onSelect?.(node)}
      >
        <span className={joinClasses(css.row, 'playlist-title-node')}>
          {isCurrent && isPlaying ? (
            <>
              <span className="playlist-playing-icon">
                <PlayingIcon />
              </span>
              <span className="playlist-pause-icon">
                <Pause aria-hidden size={18} fill="currentColor" />
              </span>
            </>
          ) : (
            <Play aria-hidden size={18} fill="currentColor" />
          )}
          {Utilities.textFromContent(node.title as Content)}
        </span>
      </button>
    </li>
  );
}
