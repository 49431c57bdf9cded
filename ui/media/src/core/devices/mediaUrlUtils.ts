/** How the addresses in a playlist of subtitles relate to the playlist's own. */
export const MediaUrlUtils = {
  /** A file name, or a path that begins with "/": "a/b.vtt" is neither. */
  isRelativeUrl: (value: unknown): boolean => typeof value === 'string' && value.indexOf('/') <= 0,

  isAbsoluteUrl: (value: unknown): boolean =>
    typeof value === 'string' && (value.startsWith('//') || value.indexOf('://') > 0),

  /** What stands before the last "/". */
  getBasePath(address: string): string | undefined {
    const end = address.lastIndexOf('/');
    return end < 0 ? undefined : address.slice(0, end);
  },
};
