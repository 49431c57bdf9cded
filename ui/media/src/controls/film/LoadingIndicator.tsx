import { joinClasses } from '../place/themes.ts';

import css from './film.module.css';

export interface LoadingIndicatorProps {
  showOnlyEssential?: boolean;
  fullScreenMode?: boolean;
  showOnlyPlayPause?: boolean;
  miniPlayer?: boolean;
  newLoadingIndication?: boolean;
  /** Names of the player's size, separated by blanks. */
  sizeClass?: string;
}

/** Its size in the first skin, in pixels. */
function findIndicatorSize(props: LoadingIndicatorProps): number {
  const { showOnlyPlayPause, fullScreenMode, showOnlyEssential, sizeClass } = props;
  const normal = props.newLoadingIndication ? 56 : 80;
  if (showOnlyPlayPause) return 22;
  if (fullScreenMode) return normal;
  return showOnlyEssential || sizeClass === 'size-100-177' ? 44 : normal;
}

/** The same for the second skin. */
function findIndicatorSizeV2(props: LoadingIndicatorProps): number {
  const { showOnlyPlayPause, fullScreenMode, showOnlyEssential, sizeClass = '' } = props;
  if (showOnlyPlayPause || (!fullScreenMode && sizeClass.includes('size-100-177'))) return 22;
  if (showOnlyEssential && !fullScreenMode) return 44;
  if (props.miniPlayer) return 32;
  return props.newLoadingIndication ? 56 : 53;
}

interface IndicatorProps extends LoadingIndicatorProps {
  /** In the mini player it stands above the bar. */
  below: number;
  size: number;
}

function Indicator({ size, below, miniPlayer, newLoadingIndication }: IndicatorProps) {
  const room = newLoadingIndication ? size + 20 : size;
  const style = {
    width: room,
    height: room,
    marginBottom: miniPlayer ? (newLoadingIndication ? 109 : below) : undefined,
  };
  return (
    <div
      aria-hidden
      className={joinClasses(
        css.indicator,
        newLoadingIndication && css.framed,
        newLoadingIndication ? 'circular-progress-wrapper' : 'circular-progress',
      )}
      style={style}
    >
      <svg viewBox="22 22 44 44" width={size} height={size} aria-hidden>
        <circle cx="44" cy="44" r="20" fill="none" strokeWidth={newLoadingIndication ? 4 : 2} />
      </svg>
    </div>
  );
}

export function LoadingIndicator(props: LoadingIndicatorProps) {
  return <Indicator {...props} size={findIndicatorSize(props)} below={107} />;
}

export function LoadingIndicatorV2(props: LoadingIndicatorProps) {
  return <Indicator {...props} size={findIndicatorSizeV2(props)} below={120} />;
}
