/** What a cover shows of a download. */
export interface DownloadDisplay {
  /** Per cent, as the ring has them; null without a ring. */
  shown: number | null;
  isDownloading: boolean;
  text: 'download' | 'downloading' | 'extracting';
}

/** Unpacking, which has no per cent of its own, takes the last tenth of the ring. */
export function describeDownload(progress?: number | null, status?: string | null): DownloadDisplay {
  if (status === 'EXTRACTING') return { shown: 95, isDownloading: false, text: 'extracting' };
  if (status === 'COMPLETED') return { shown: 100, isDownloading: false, text: 'download' };
  const value = progress ? scale(progress - 10) : 0;
  const isDownloading = value > 0 && value <= 90;
  return {
    shown: isDownloading ? value : null,
    isDownloading,
    text: isDownloading ? 'downloading' : 'download',
  };
}

/** The first bytes show already. */
function scale(rest: number): number {
  if (rest > 0) return rest;
  return rest < -5 ? 1 : 3;
}
