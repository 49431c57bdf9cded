import { joinClasses } from '../../controls/place/themes.ts';
import type { PlayerViewProps } from '../container/AudioContainer.tsx';
import { type PlaylistLookName, playlistLooks } from './playlistLooks.table.ts';
import { PlaylistLeafNode, PlaylistParentNode } from './PlaylistRows.tsx';
import { PlaylistTreeList } from './PlaylistTreeList.tsx';
import type { AudioPlaylistProps } from './usePlaylistTree.ts';

import css from './PlaylistRows.module.css';

/** All rows of a player's list. */
export function PlaylistItems({
  look,
  ...props
}: PlayerViewProps<AudioPlaylistProps> & { look: PlaylistLookName }) {
  const { playlistData, depth, titleField, isPlaying } = props;
  return (
    <ul className={joinClasses(css.list, playlistLooks[look].tree)}>
      <PlaylistTreeList
        list={playlistData.list}
        maxDepth={depth}
        onParentSelect={props.handlePlaylistParentNodeSelect}
        onLeafSelect={props.handlePlaylistLeafNodeSelect}
        ParentNode={PlaylistParentNode}
        LeafNode={PlaylistLeafNode}
        shared={{ look, titleField, isPlaying }}
      />
    </ul>
  );
}
