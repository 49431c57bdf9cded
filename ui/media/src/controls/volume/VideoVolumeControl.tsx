import { Volume1, Volume2, VolumeX } from 'lucide-react';
import { useEffect, useEffectEvent } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { FilmButton } from '../film/FilmButton.tsx';
import { findFilmSkin } from '../film/filmSkins.table.ts';
import { joinClasses } from '../place/themes.ts';
import { type FilmVolumeOptions, useFilmVolume } from './useFilmVolume.ts';
import { useVolumeBar } from './useVolumeBar.ts';
import { VideoVolumeSlider } from './VideoVolumeSlider.tsx';

import css from './VideoVolumeControl.module.css';

export interface VideoVolumeControlProps extends FilmVolumeOptions {
  /** In "skin0" the button mutes and a slider rises above it; in "skin1" it opens a bar that holds both. */
  skin?: 'skin0' | 'skin1';
  /** What the button's name begins with. */
  namePrefix?: string;
  /** There is no room for a slider. */
  showToggleOnly?: boolean;
  /** The bar goes with the controls, and when the player fills the screen. */
  showControlPanel?: boolean;
  fullScreenMode?: boolean;
  handleNewVolumeBar?: (isOpen: boolean) => void;
  /** How many icons stand beside the button, over which the bar may lie. */
  iconCount?: number;
  isKeyPressed?: boolean;
}

export function VideoVolumeControl(props: VideoVolumeControlProps) {
  const { skin = 'skin0', showToggleOnly = false, namePrefix = 'Volume Controls' } = props;
  const { showControlPanel = true, fullScreenMode, handleNewVolumeBar, isKeyPressed } = props;
  const text = useMediaText();
  const film = useFilmVolume(props);
  const isFlat = findFilmSkin(skin).volumeBar === 'flat';
  const bar = useVolumeBar({ opening: isFlat ? 'click' : 'hover', isOpenedByBar: true });
  const isOpen = bar.isShown && !showToggleOnly;
  const toggleText = text(film.volume > 0 ? 'Mute' : 'Unmute');
  const Speaker = film.volume > 0 ? Volume2 : VolumeX;

  const tell = useEffectEvent((isShown: boolean) => handleNewVolumeBar?.(isShown));
  useEffect(() => {
    if (!isFlat || !isOpen) return undefined;
    tell(true);
    return () => tell(false);
  }, [isFlat, isOpen]);
  const hide = useEffectEvent(() => bar.hide());
  useEffect(() => hide(), [showControlPanel, fullScreenMode]);

  const press = () => {
    if (isFlat && !showToggleOnly) {
      bar.toggle();
      return;
    }
    film.toggleMute();
    bar.show();
    bar.hideOnPhone();
  };
  const slider = (
    <VideoVolumeSlider
      skin={skin}
      volume={film.volume}
      onChange={(volume) => {
        film.changeVolume(volume);
        bar.hideOnPhone();
      }}
      onDragStop={film.reportRelease}
    />
  );

  return (
    <div ref={bar.control} className={`${css.control} ferrow-volume-control`} {...bar.controlHandlers}>
      <div className="mute-icon-wrapper">
        <FilmButton
          label={`${namePrefix} ${toggleText}`}
          tooltip={isFlat ? text('Volume') : toggleText}
          // Above it stands the slider, and below it there may be no room.
          position={isOpen ? 'left' : undefined}
          skin={skin}
          isKeyPressed={isKeyPressed}
          aria-expanded={isOpen}
          onMouseEnter={bar.enterButton}
          onFocus={bar.enterButton}
          onClick={press}
        >
          <Speaker aria-hidden size={22} fill={isFlat && isOpen ? 'currentColor' : 'none'} />
        </FilmButton>
      </div>
      <div
        className={joinClasses(css.popUp, 'ferrow-volume-bar-container', !isOpen && 'hidden')}
        {...bar.barHandlers}
      >
        {isFlat ? (
          <div
            className={`${css.flat} ferrow-new-video-volume-bar-container`}
            style={{ insetInlineStart: (props.iconCount ?? 0) > 1 ? -88 : -100 }}
          >
            <FilmButton size={32} label={toggleText} position="top" skin={skin} onClick={film.toggleMute}>
              {film.volume > 0 ? <Volume1 aria-hidden size={18} /> : <VolumeX aria-hidden size={18} />}
            </FilmButton>
            {slider}
            <FilmButton
              size={32}
              label={text('maxVolume')}
              position="top"
              skin={skin}
              onClick={() => film.changeVolume(1)}
            >
              <Volume2 aria-hidden size={18} />
            </FilmButton>
          </div>
        ) : (
          <div className={css.upright}>{slider}</div>
        )}
      </div>
    </div>
  );
}
