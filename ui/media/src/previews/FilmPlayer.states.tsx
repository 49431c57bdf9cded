import Checkbox from '@mui/material/Checkbox';
import FormControlLabel from '@mui/material/FormControlLabel';
import Stack from '@mui/material/Stack';
import TextField from '@mui/material/TextField';
import type { ComponentStates } from '@velmora/framework/components';
import { useState } from 'react';
import { useIntl } from 'react-intl';

import type { MediaItem } from '../core/links/mediaItem.ts';
import { sampleFilms } from '../samples/films.ts';
import { VideoPlayerPreviewComponent, type VideoPlayerPreviewProps } from './VideoPlayerPreviewComponent.tsx';

const missing: MediaItem = {
  ...sampleFilms.lesson,
  title: 'A film that is missing',
  src: '/missing.mp4',
  resolutions: undefined,
};
const films: Record<string, MediaItem> = { ...sampleFilms, missing };

/** What is chosen from a list, by the name of the property. */
const CHOICES = {
  film: Object.keys(films),
  skin: ['QOR', 'Drisk'],
  controlBarType: ['wide', 'medium', 'narrow'],
  width: ['1200', '680', '480', '300'],
};

const SWITCHES = [
  'enableThumbnailInProgressBar',
  'enableTranscripts',
  'enableTranscriptDownload',
  'enableClosedCaptionToggle',
  'enableCCStyleSettingsFeature',
  'enableClosedCaptionBelowVideoFeature',
  'enableNewCCUI',
  'enableControlsOnPause',
  'enableFrameNavigation',
  'enable25stepSpeedOption',
  'enable360VideoSupport',
  'enableAutoReplayFeature',
  'showPlaybackSpeed',
  'showOnlyEssential',
  'showOnlyPlayPause',
  'slideshow',
  'enableMiniPlayer',
  'disableSeeking',
  'fitToParent',
  'enableOnscreenButtons',
  'enableChapteringScreenButtons',
  'enableChapteringPauseTime',
  'enableChapteringAnnotation',
  'enableChapteringAnnotationMessageOverlay',
] as const satisfies (keyof VideoPlayerPreviewProps)[];

/** What the study films of the home page have. */
const STUDY_FILM = {
  enable25stepSpeedOption: true,
  enableClosedCaptionToggle: true,
  enableControlsOnPause: true,
  enableTolskFeatures: true,
  enableNativeFullScreen: true,
  enableNewCCUI: true,
  enableThumbnailInProgressBar: true,
  enableTranscripts: true,
  newLoadingIndication: true,
  showPlaybackSpeed: true,
  fitToParent: true,
  useCredentials: false,
} satisfies Partial<VideoPlayerPreviewProps>;

type Choice = Record<keyof typeof CHOICES, string>;
type Switches = Partial<Record<(typeof SWITCHES)[number] | keyof typeof STUDY_FILM, boolean>>;

interface FilmBenchProps extends Partial<Choice> {
  switches?: Switches;
}

/** A film as hosts show it, to be set up by hand. */
function FilmBench({ switches: first = {}, ...wanted }: FilmBenchProps) {
  const [choice, setChoice] = useState<Choice>({
    film: 'lesson',
    skin: 'QOR',
    controlBarType: 'wide',
    width: '680',
    ...wanted,
  });
  const [switches, setSwitches] = useState<Switches>({ enableTranscripts: true, ...first });
  const { film, skin, controlBarType, width } = choice;
  const { locale } = useIntl();

  return (
    <Stack spacing={3}>
      <Stack direction="row" spacing={2} sx={{ flexWrap: 'wrap' }}>
        {Object.entries(CHOICES).map(([name, values]) => (
          <TextField
            key={name}
            select
            size="small"
            label={name}
            value={choice[name as keyof Choice]}
            onChange={(event) => setChoice({ ...choice, [name]: event.target.value })}
            slotProps={{ select: { native: true }, inputLabel: { shrink: true } }}
          >
            {values.map((value) => (
              <option key={value}>{value}</option>
            ))}
          </TextField>
        ))}
      </Stack>
      <div
        style={{
          width: Number(width),
          maxWidth: '100%',
          aspectRatio: switches.fitToParent ? '16 / 9' : undefined,
        }}
      >
        <VideoPlayerPreviewComponent
          key={`${film} ${switches.enable360VideoSupport}`}
          data={films[film]!}
          videojs
          locale={locale}
          skin={skin}
          controlBarType={controlBarType}
          {...switches}
        />
      </div>
      <Stack direction="row" sx={{ flexWrap: 'wrap' }}>
        {SWITCHES.map((name) => (
          <FormControlLabel
            key={name}
            label={name}
            control={
              <Checkbox
                size="small"
                checked={switches[name] ?? false}
                onChange={(_event, isOn) => setSwitches({ ...switches, [name]: isOn })}
              />
            }
          />
        ))}
      </Stack>
    </Stack>
  );
}

export const componentStates: ComponentStates = {
  component: 'FilmPlayer',
  states: {
    'to be set up': () => <FilmBench />,
    'a study film': () => (
      <FilmBench film="lessonWithQuestions" skin="Drisk" width="1200" switches={STUDY_FILM} />
    ),
    'behind a picture': () => (
      <VideoPlayerPreviewComponent data={sampleFilms.pond} videojs embeddedMode={false} />
    ),
    'in the classic player': () => (
      <div style={{ maxWidth: 680 }}>
        <VideoPlayerPreviewComponent data={sampleFilms.lesson} enableMiniPlayer enableTranscripts />
      </div>
    ),
    'of the video site': () => (
      <div style={{ maxWidth: 480 }}>
        <VideoPlayerPreviewComponent
          data={{ ...sampleFilms.pond, src: 'https://youtu.be/standing-wave' }}
          videojs
        />
      </div>
    ),
    'in a language of the viewer’s': () => (
      <div style={{ maxWidth: 680 }}>
        <VideoPlayerPreviewComponent
          data={sampleFilms.rope}
          videojs
          enableMiniPlayer
          multiLangOptions={[
            { langCode: 'de', label: 'Deutsch' },
            { langCode: 'tr', label: 'Türkçe' },
          ]}
        />
      </div>
    ),
    'the film is still to come': () => (
      <div style={{ maxWidth: 480 }}>
        <VideoPlayerPreviewComponent data={false} videojs />
      </div>
    ),
    'the film can’t be loaded': () => <FilmBench film="missing" />,
  },
};
