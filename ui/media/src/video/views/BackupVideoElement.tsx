import type { VideoViewProps } from '../core/videoViewProps.ts';

type BackupVideoElementProps = Pick<
  VideoViewProps,
  'enableThumbnailInProgressBar' | 'miniPlayer' | 'getVideoBackupRef'
>;

/** The place of the copy that the seek bar's pictures are drawn from. */
export function BackupVideoElement({
  enableThumbnailInProgressBar,
  miniPlayer,
  getVideoBackupRef,
}: BackupVideoElementProps) {
  if (!enableThumbnailInProgressBar || miniPlayer) return null;
  return <div ref={getVideoBackupRef} hidden aria-hidden />;
}
