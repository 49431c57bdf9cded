import type { ReactNode } from 'react';

import { useCoreBuild } from '../build.ts';
import type { Content } from '../content/textFromContent.tsx';
import { icons } from '../icons/icons.tsx';
import { Utilities } from '../utilities/utilities.ts';
import { useCoreMessages } from './useCoreMessages.ts';

export interface HeaderProps {
  title?: ReactNode;
  /** Content with markup or math; shown instead of `title`. */
  displayTitle?: Content;
  onClose: () => void;
  /** Controls before the close button. */
  children?: ReactNode;
  isFixedHeader?: boolean;
  isFloatingHeader?: boolean;
  closeBtnText?: string;
  userPreference?: { theme?: string };
}

export function Header({
  title,
  displayTitle,
  onClose,
  children,
  isFixedHeader = false,
  isFloatingHeader = false,
  closeBtnText,
  userPreference,
}: HeaderProps) {
  const { headerHeading: Heading } = useCoreBuild();
  const { closeButtonText } = useCoreMessages();

  const isTitled = Boolean(displayTitle || title || children);
  const isFloating = !isTitled && isFloatingHeader;
  const form = isTitled ? '' : isFloating ? ' std-close-btn' : ' close-btn';
  const closeButton = (
    <button
      type="button"
      className="header-close-btn"
      aria-label={closeBtnText ?? closeButtonText}
      onClick={() => onClose()}
    >
      <icons.Close />
    </button>
  );

  return (
    <div
      className={`modal-header${form}${isFixedHeader ? ' fixed-header' : ''}`}
      data-theme={userPreference?.theme}
    >
      {!isFloating && <span />}
      {!isFloating && (
        <Heading aria-hidden={!(displayTitle || title) || undefined}>
          {displayTitle ? Utilities.textFromContent(displayTitle) : title}
        </Heading>
      )}
      {isTitled ? (
        <div className="header-controls">
          {children}
          {closeButton}
        </div>
      ) : (
        closeButton
      )}
    </div>
  );
}
