import { joinClasses } from '../place/themes.ts';
import type { ReturnPlace } from './useCueFollower.ts';

import css from './ReturnButton.module.css';

interface ReturnButtonProps {
  place: ReturnPlace;
  label: string;
  fullScreenMode?: boolean;
  /** Class of the button itself, which each panel paints in its own way. */
  className?: string;
  onClick: () => void;
}

/** Brings the playing cue back into view; hidden while it is there. */
export function ReturnButton({ place, label, fullScreenMode, className, onClick }: ReturnButtonProps) {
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
        className={className}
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
