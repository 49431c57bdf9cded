/** The entries that show a highlighted passage without its page. */
export type ContentEntry = TextEntry | MathEntry | MediaEntry | ParagraphEntry;

export interface Urns {
  contentUrn: string;
  versionUrn: string;
}

export interface TextEntry {
  type: 'text';
  content: { text: string; urns?: Urns };
}

export interface MathEntry {
  type: 'mathml';
  content: MathContent;
}

export interface MathContent {
  schema: string;
  /** MathML source. */
  text: string;
  fallbackImage: { id: string; type: 'mathml'; alt: string; src: string; height: number; width: number };
  urns?: Urns;
}

export interface MediaEntry {
  type: 'media';
  content: ImageContent | VideoContent;
}

interface MediaContent {
  id: string;
  src: string;
  alt: string;
  /** Text of the first part of `displayTitle`. */
  title: string;
  /** A list from here; other programs write a plain text, or none. */
  displayTitle?: string | SimpleEntry[];
  label: string | SimpleEntry[];
  caption: string | SimpleEntry[];
  credit: string | SimpleEntry[];
  urns?: Urns;
}

export interface ImageContent extends MediaContent {
  type: 'image';
  height: number;
  width: number;
  thumbnail: { id: string; type: 'image'; src: string; alt: string };
}

export interface VideoContent extends MediaContent {
  type: 'video';
  anonymous: boolean;
  transcript: { lang: string; type: 'transcript'; src: string; title: string; trackKind: string }[];
  thumbnail: { id: string; type: 'image'; src: string; height: string; width: string };
}

interface ParagraphEntry {
  type: 'paragraph';
  content: { contentList: SimpleEntry[] };
}

/** An entry within a paragraph or beside a picture: its content stands beside the type. */
export type SimpleEntry = { type: 'text'; text: string; urns?: Urns } | ({ type: 'mathml' } & MathContent);
