import type { StudyAsset } from '../../assets/studyAsset.ts';
import { useVantrelsContext } from '../../provider/VantrelsProvider.tsx';
import { getTranscriptUrl } from '../mapVideoData.ts';

import css from './card.module.css';

const KINDS = ['captions', 'subtitles'] as const;

/** The browser's own player. */
export function NativeVideoPlayer({ asset }: { asset: StudyAsset }) {
  const { env, channelId } = useVantrelsContext();
  return (
    // Its captions are listed below.
    // oxlint-disable-next-line jsx-a11y/media-has-caption
    <video
      src={asset.params?.url}
      aria-label={asset.params?.title}
      autoPlay
      controls
      crossOrigin="anonymous"
      className={css.native}
    >
      {KINDS.map((kind) => (
        <track
          key={kind}
          kind={kind}
          src={getTranscriptUrl(asset, channelId, env)}
          srcLang="en"
          label="English"
        />
      ))}
    </video>
  );
}
