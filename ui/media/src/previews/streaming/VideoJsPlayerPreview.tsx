import { useMediaBuild } from '../../core/build.ts';
import { type CardPlayer, fillGaps } from '../card/cardPlayer.ts';
import type { FilmCardProps } from '../card/cardProps.ts';
import { FilmCard } from '../card/FilmCard.tsx';
import { VideoJsPlayerDataAdapter } from './VideoJsPlayerDataAdapter.tsx';

/** What films have, unless their host says no. */
const SWITCHES = {
  enableTranscripts: true,
  enableTranscriptSearchField: true,
  numberOfTranscriptSearchCharaters: 3,
  controlBarType: 'wide',
  preload: true,
  enableChromeCast: true,
  enableAirPlay: true,
  enableHLSAudioSrcForAudioTrack: true,
  enableChapteringMenu: true,
  enableChapteringScreenButtons: true,
  enableOnscreenButtons: true,
  enableConceptCheckScreenButtons: true,
  enableSectionNavigation: true,
  enableChapteringPauseTime: true,
  enableChapteringAnnotation: true,
  enableChapteringAnnotationMessageOverlay: true,
  enableSectionMarkerOnProgressbar: true,
  hideOverlayOnMouseOutForPausedVideo: false,
} satisfies Partial<FilmCardProps>;

const LOOKS: Record<'skin0' | 'skin1', CardPlayer> = {
  skin0: {
    skin: 'skin0',
    Player: (props) => <VideoJsPlayerDataAdapter {...props} skin="skin0" />,
    enableNativeFullScreen: true,
    tellsOfLeaving: true,
  },
  skin1: {
    skin: 'skin1',
    Player: (props) => <VideoJsPlayerDataAdapter {...props} skin="skin1" />,
    enableNativeFullScreen: true,
    tellsOfLeaving: true,
  },
};

/** The card of the streaming player, for hosts that bring its texts. */
export function VideoJsPlayerPreview(props: FilmCardProps) {
  const { skin, enableTolskFeatures = false, multiLangOptions, updateLocale } = props;
  const { persistsPlaybackRate } = useMediaBuild();
  const together = {
    enableAutoReplayFeature: enableTolskFeatures,
    enableCCStyleSettingsFeature: enableTolskFeatures,
    enableClosedCaptionBelowVideoFeature: enableTolskFeatures,
  };
  return (
    <FilmCard
      {...fillGaps(props, { ...SWITCHES, ...together })}
      persistSelectedPlaybackRate={persistsPlaybackRate && props.persistSelectedPlaybackRate}
      player={LOOKS[skin === 'Drisk' ? 'skin1' : 'skin0']}
      multiLangOptions={multiLangOptions?.map((option) => ({
        ...option,
        langCode: option.langCode.toLowerCase(),
      }))}
      onMultiLangOptionsSelect={(code, option) => updateLocale?.(option?.langCodeActual ?? code)}
    />
  );
}
