import type { AudioPlayback } from './audioPlayback.ts';
import {
  type AudioSource,
  expandTo,
  listPlayable,
  listSources,
  markCurrent,
  type PlaylistData,
  type PlaylistNode,
  toggleExpanded,
} from './playlist.ts';

/** A place in a list: an item, one of its files, and seconds in that. */
export interface AudioPlace {
  id?: string;
  offset?: number;
  audioIndex?: number;
}

/** Takes a playback from item to item of its list, and from file to file of an item. */
export class PlaylistWalk {
  readonly #playback: AudioPlayback;

  constructor(playback: AudioPlayback) {
    this.#playback = playback;
  }

  /** A single address stands for every file. */
  getAudioUrl = ({ src = '' }: AudioSource = {}, index = 0): string =>
    (Array.isArray(src) ? src[index] : src) ?? '';

  /** The first file of a player without a list. */
  loadFirstFile(): void {
    const url = this.getAudioUrl(this.#playback.state.playlistData.audio);
    if (url) this.#playback.setNewUrl(url, '', url, 0, false);
  }

  /** The current item plays or pauses; another one starts. */
  handleLeafNodeSelect = (node: PlaylistNode, playedByUser = true): void => {
    if (node === this.#getCurrent()) {
      this.#playback.togglePlay();
      return;
    }
    this.#playback.setState({ playedByUser });
    this.#select(node, true);
  };

  handleParentNodeSelect = (node: PlaylistNode): void => {
    this.#changeList((list) => toggleExpanded(list, node));
  };

  /** The next file of the item, else the next item. */
  playNextAudio = (playedByUser = false): void => {
    const { state } = this.#playback;
    const current = this.#getCurrent()?.audio ?? state.playlistData.audio;
    const nextFile = state.currentAudioSrcIndex + 1;
    if (!playedByUser && current && nextFile < listSources(current).length) {
      const id = state.playlistCurrentItemId ?? '';
      this.#playback.setNewUrl(
        this.getAudioUrl(current, nextFile),
        state.playlistTitle ?? '',
        id,
        nextFile,
        true,
      );
      return;
    }
    const next = this.getNextPlaylistItemNode();
    if (next) this.#select(next, true);
  };

  playPreviousAudio = (): void => {
    const previous = this.getPrevPlaylistItemNode();
    if (previous) this.#select(previous, true);
  };

  /** Makes an item current without playing it. */
  selectAudioByID = ({ id, offset, audioIndex = 0 }: AudioPlace): void => {
    const node = this.#list().find(({ audio }) => audio?.id === id);
    if (!node) return;
    // A place that was stored may be older than the list.
    this.#select(node, false, Math.min(audioIndex, listSources(node.audio ?? undefined).length - 1));
    if (offset) this.#playback.audio.currentTime = offset;
  };

  /** A player may begin with an item of its list. */
  selectByUrl(url: string): void {
    const node = this.#list().find(({ audio }) => listSources(audio ?? undefined)[0] === url);
    if (node) this.#select(node, false);
  }

  selectFirstAudio = (): void => {
    const first = this.#list()[0];
    if (first) this.#select(first, false);
  };

  expandParentNodeByAudioId = (audioId: string): void => {
    this.#changeList((list) => expandTo(list, audioId));
  };

  getNextPlaylistItemNode = (): PlaylistNode | undefined => this.#neighbour(1);

  getPrevPlaylistItemNode = (): PlaylistNode | undefined => this.#neighbour(-1);

  #list(): PlaylistNode[] {
    return listPlayable(this.#playback.state.playlistData.list);
  }

  #getCurrent(): PlaylistNode | undefined {
    return this.#list().find(({ status }) => status === 1);
  }

  #neighbour(by: 1 | -1): PlaylistNode | undefined {
    const list = this.#list();
    // While something else plays, the list is entered at its first item.
    return list[list.findIndex(({ status }) => status === 1) + by];
  }

  /** Another list has come: what plays goes on in it, where it is there too. */
  replaceList(playlistData: PlaylistData): void {
    this.#playback.setState({ playlistData });
    const { playlistCurrentItemId: id } = this.#playback.state;
    if (id) this.#markCurrent(id);
  }

  #markCurrent(audioId: string | undefined): void {
    this.#changeList((list) => markCurrent(list, audioId));
    const list = this.#list();
    const current = list.find(({ status }) => status === 1)?.audio ?? undefined;
    this.#playback.setState({
      isFirstAudioPlaying: list[0]?.audio?.id === audioId,
      isLastAudioPlaying: list.at(-1)?.audio?.id === audioId,
      hasMultipleAudios: listSources(current).length > 1,
    });
  }

  #select(node: PlaylistNode, isPlayed: boolean, fileIndex = 0): void {
    const playback = this.#playback;
    const { audio } = node;
    const title = node[playback.props.titleField ?? 'title'] as string | undefined;
    this.#markCurrent(audio?.id);
    const url = this.getAudioUrl(audio ?? undefined, fileIndex);
    playback.setNewUrl(url, title ?? '', audio?.id ?? '', fileIndex, isPlayed);
  }

  #changeList(change: (list: readonly PlaylistNode[]) => PlaylistNode[]): void {
    const { playlistData } = this.#playback.state;
    this.#playback.setState({ playlistData: { ...playlistData, list: change(playlistData.list ?? []) } });
  }
}
