declare module 'm3u8-parser' {
  /** What a playlist says, as far as films need it. */
  export interface Playlist {
    segments?: { uri: string }[];
    /** Of a stream's main playlist: tracks by kind, group and name. */
    mediaGroups?: Record<string, Record<string, Record<string, { uri?: string; language?: string }>>>;
  }

  export class Parser {
    manifest: Playlist;
    push(text: string): void;
    end(): void;
  }
}
