import { Volume2 } from 'lucide-react';
import {
  cloneElement,
  type CSSProperties,
  type MouseEvent,
  type ReactElement,
  useEffect,
  useEffectEvent,
} from 'react';

import { joinClasses } from '../../controls/place/themes.ts';
import { useMediaText, withMediaTexts } from '../../core/MediaTexts.tsx';
import { AudioContainer, type PlayerViewProps, toViewProps } from '../container/AudioContainer.tsx';
import type { AudioPlayerProps } from '../container/audioPlayerProps.ts';
import { listSources } from '../container/playlist.ts';

import buttons from '../../controls/buttons/buttons.module.css';

/** What a host's own button is given beside its own properties. */
interface IconSettings {
  className?: string;
  'aria-label'?: string;
  onClick?: (event: MouseEvent<HTMLElement>) => void;
  isAudioPlaying?: () => boolean;
  disabled?: boolean;
}

export interface AudioHotspotProps extends Omit<AudioPlayerProps, 'url'> {
  url: string | string[];
  className?: string;
  style?: CSSProperties;
  iconStyle?: CSSProperties;
  /** The host's own button. */
  icon?: () => ReactElement<IconSettings>;
  disabled?: boolean;
}

/** A single button that plays an audio without any other sign of a player. */
export const AudioHotspot = withMediaTexts(function AudioHotspot({ url, ...props }: AudioHotspotProps) {
  return (
    <AudioContainer<Omit<AudioHotspotProps, 'url'>>
      {...props}
      data={props.data ?? { audio: { src: url } }}
      type={props.type ?? 'audioHotspot'}
    >
      {(...view) => <AudioHotspotIcon {...toViewProps(...view)} />}
    </AudioContainer>
  );
});

function AudioHotspotIcon(props: PlayerViewProps<Omit<AudioHotspotProps, 'url'>>) {
  const { media, isPlaying, className, style, iconStyle, icon, disabled = false, id } = props;
  const { playlistData, currentAudioSrcIndex } = props;
  const text = useMediaText();

  const loadFirst = useEffectEvent(() => {
    const first = props.getAudioUrl(playlistData.audio, 0);
    if (first) props.setNewUrl(first, '', first, 0, false);
  });
  const goOn = useEffectEvent(() => {
    const last = listSources(playlistData.audio).length - 1;
    if (currentAudioSrcIndex < last) props.playNextAudio(false);
    else if (last > 0) loadFirst();
  });
  useEffect(() => {
    loadFirst();
    const next = () => goOn();
    media.addEventListener('ended', next);
    return () => media.removeEventListener('ended', next);
  }, [media]);

  const toggle = (event: MouseEvent<HTMLElement>) => {
    props.togglePlay();
    if (event.detail > 0) event.currentTarget.blur();
  };
  const settings: IconSettings = {
    className: joinClasses(isPlaying ? 'active' : 'inactive', className),
    'aria-label': text(isPlaying ? 'PauseAudio' : 'PlayAudio'),
    onClick: toggle,
    disabled,
  };
  if (icon) {
    const own = icon();
    return cloneElement(own, {
      ...settings,
      className: joinClasses(own.props.className, settings.className),
      // An element of the document has no use for it.
      ...(typeof own.type !== 'string' && { isAudioPlaying: () => !media.paused }),
    });
  }
  return (
    <button
      type="button"
      id={id}
      {...settings}
      className={joinClasses(buttons.round, settings.className)}
      style={{
        width: 40,
        height: 40,
        border: '1px solid #EBEBEB',
        background: isPlaying ? '#EBEBEB' : '#fff',
        color: '#252525',
        ...style,
      }}
    >
      <Volume2 aria-hidden size={20} style={iconStyle} />
    </button>
  );
}
