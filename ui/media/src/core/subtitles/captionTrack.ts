/** A caption, transcript or audio-description track of a medium, as hosts and players list it. */
export interface CaptionTrack {
  /** Address of a WebVTT file. */
  src: string;
  title: string;
  /** The name in track menus: the title, else that of the language. */
  label?: string;
  /** Under which the track's cues are kept; "none" stands for no track. */
  idkey?: string;
  lang?: string;
  /** "descriptions" marks an audio description. */
  trackKind?: string;
}
