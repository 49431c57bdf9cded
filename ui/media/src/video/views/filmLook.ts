import type { ShapeRules } from '../../controls/conceptChecks/answerShapes.ts';
import type { VideoHeaderProps } from '../../controls/film/VideoHeader.tsx';
import type { SeekBarSkin } from '../../controls/seekBar/ProgressBarController.tsx';
import type { VideoViewProps } from '../core/videoViewProps.ts';

/** In what another player differs that draws its films with these views; what is absent is as in "skin0". */
export interface FilmLook {
  /** Classes of the player, of the place of its questions, and of the title below the mini player. */
  className?: string;
  quizClass?: string;
  titleClass?: string;
  seekBar?: SeekBarSkin;
  /** What the name of the volume button begins with. */
  volumeName?: string;
  /** What follows the number on the button of the speed. */
  speedUnit?: string;
  /** How answers lie on the picture. */
  shapes?: ShapeRules;
  /** Whether players with little room keep their header, and the buttons in it. */
  keepsHeader?: boolean;
  readHeader?: (view: VideoViewProps) => Partial<VideoHeaderProps>;
}
