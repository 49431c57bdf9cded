import { joinClasses } from '../place/themes.ts';
import type { ReturnPlace } from './useCueFollower.ts';

interface ReturnButtonProps {
  place: ReturnPlace;
  label: string;
  fullScreenMode?: boolean;
  css: Record<string, string>;
  onClick: () => void;
}

/** Brings the playing cue back into view; hidden while it is there. */
export function ReturnButton({ place, label, fullScreenMode, css, onClick }: ReturnButtonProps) {
  return (
    <div
      className={joinClasses(
        css.transcriptShowCurrentButtomWrapper,
        place === 'top' && css.transcriptShowCurrentButtomWrapperTop,
        place === 'bottom' && css.transcriptShowCurrentButtomWrapperBottom,
        place === 'bottom' && fullScreenMode && css.transcriptShowCurrentButtomWrapperBottomFullscreen,
      )}
    >
      <button
        type="button"
        className={css.newTranscriptShowCurrentButton}
        onClick={(event) => {
          event.stopPropagation();
          onClick();
        }}
      >
        {label}
      </button>
    </div>
  );
}
