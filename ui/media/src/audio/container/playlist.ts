/** The audio of a player or of a playlist's entry. */
export interface AudioSource {
  id?: string;
  /** Several files are played one after another. */
  src?: string | string[];
  title?: string;
  duration?: number;
}

/** An entry as hosts give it, with fields of their own. */
export interface PlaylistInputNode {
  id?: string;
  title?: string;
  audio?: AudioSource | null;
  children?: PlaylistInputNode[];
  childNodes?: PlaylistInputNode[];
  [field: string]: unknown;
}

export interface PlaylistInput {
  list?: PlaylistInputNode[];
  audio?: AudioSource;
}

/** An entry of the list that a player walks. */
export interface PlaylistNode extends PlaylistInputNode {
  children?: PlaylistNode[];
  childNodes?: PlaylistNode[];
  /** Whether there is something to hear here or below. */
  hasAudio: boolean;
  /** 1 for the current entry, and for those that hold it. */
  status: 0 | 1;
  isExpanded: boolean;
  wasPreviouslyPlaying: boolean;
}

export interface PlaylistData {
  list?: PlaylistNode[];
  audio?: AudioSource;
  current?: unknown;
}

/** Hosts keep an entry's children under either name; those under a name of their own come under the first. */
export function getChildren<Node extends PlaylistInputNode>({ children, childNodes }: Node): Node[] {
  return ([children, childNodes].find(Array.isArray) ?? []) as Node[];
}

/** Playlists also come as a bare list. */
export function constructPlaylistData(
  data: PlaylistInput | PlaylistInputNode[] | undefined,
  readAudio: (audio: AudioSource) => AudioSource = (audio) => audio,
  childrenField = 'children',
): PlaylistData {
  const { list, audio } = Array.isArray(data) ? { list: data } : (data ?? {});
  const construct = (node: PlaylistInputNode): PlaylistNode => {
    const named = node[childrenField];
    const children = (Array.isArray(named) ? named : getChildren(node)).map(construct);
    const source = node.audio && withId(readAudio(node.audio));
    return {
      ...(withChildren(node, children) as PlaylistNode),
      audio: source,
      hasAudio: Boolean(source) || children.some(({ hasAudio }) => hasAudio),
      status: 0,
      isExpanded: false,
      wasPreviouslyPlaying: false,
    };
  };
  return { ...(list && { list: list.map(construct) }), ...(audio && { audio: readAudio(audio) }) };
}

/** The entries that can be played, in the order of the list. */
export function listPlayable(list: readonly PlaylistNode[] = []): PlaylistNode[] {
  return list.flatMap((node) => {
    const children = getChildren(node);
    return children.length > 0 ? listPlayable(children) : node.audio ? [node] : [];
  });
}

/** Marks one entry as the current one, and opens what holds it. */
export function markCurrent(list: readonly PlaylistNode[], audioId: string | undefined): PlaylistNode[] {
  return list.map((node) => {
    const children = markCurrent(getChildren(node), audioId);
    const isCurrent =
      children.length > 0
        ? children.some(({ status }) => status === 1)
        : Boolean(node.audio) && node.audio?.id === audioId;
    return {
      ...withChildren(node, children),
      status: isCurrent ? 1 : 0,
      isExpanded: node.isExpanded || (isCurrent && children.length > 0),
      wasPreviouslyPlaying: node.wasPreviouslyPlaying || (node.status === 1 && !isCurrent),
    };
  });
}

/** Opens every entry above one. */
export function expandTo(list: readonly PlaylistNode[], audioId: string): PlaylistNode[] {
  return list.map((node) => {
    const holdsIt = listPlayable(getChildren(node)).some(({ audio }) => audio?.id === audioId);
    if (!holdsIt) return node;
    return { ...withChildren(node, expandTo(getChildren(node), audioId)), isExpanded: true };
  });
}

/** Opens or closes one entry. */
export function toggleExpanded(list: readonly PlaylistNode[], target: PlaylistNode): PlaylistNode[] {
  return list.map((node) =>
    node === target
      ? { ...node, isExpanded: !node.isExpanded }
      : withChildren(node, toggleExpanded(getChildren(node), target)),
  );
}

export function listSources({ src = [] }: AudioSource = {}): string[] {
  return Array.isArray(src) ? src : [src];
}

/** Entries are told apart by the ids of their recordings; without one, the address tells. */
function withId(source: AudioSource): AudioSource {
  return { ...source, id: source.id ?? listSources(source)[0] };
}

function withChildren<Node extends PlaylistInputNode>(node: Node, children: PlaylistInputNode[]): Node {
  if (node.childNodes && !node.children) return { ...node, childNodes: children };
  return node.children || children.length > 0 ? { ...node, children } : node;
}
