/** One quality of a film. */
export interface Rendition {
  label: string;
  /** Files only: a stream changes its quality without another address. */
  src?: string;
  srcType?: string;
  /** Streams only: such as "640x360"; "AUTO" leaves the choice to the stream. */
  resolutionInPixel?: string;
}

/** A film with a voice that describes the picture. The entry of the plain film stands first, as `default`. */
export interface AudioDescription {
  label: string;
  src: string;
  srcType?: string;
  default?: boolean;
  resolutionsList?: Rendition[];
}

/** A soundtrack of a stream. */
export interface AudioLanguage {
  language: string;
  languageLabel: string;
  src?: string;
}

/** A language in which the host can show the player. */
export interface LanguageOption {
  langCode: string;
  label: string;
  /** The code as the host wrote it, by which it is chosen. */
  langCodeActual: string;
}
