import type { ComponentType, KeyboardEvent, MouseEvent, Ref } from 'react';

import { IconButton } from '../controls/buttons/IconButton.tsx';
import type { MediaTheme } from '../controls/place/themes.ts';
import { ThemedTooltip } from '../controls/tooltips/ThemedTooltip.tsx';

interface SequenceButtonProps {
  label: string;
  /** Where it says less than the label. */
  tooltip?: string;
  Glyph: ComponentType<{ size?: number; 'aria-hidden'?: boolean }>;
  className?: string;
  theme?: MediaTheme;
  isDisabled?: boolean;
  isPressed?: boolean;
  ref?: Ref<HTMLButtonElement>;
  onClick: (event: MouseEvent) => void;
  onKeyDown?: (event: KeyboardEvent) => void;
}

export function SequenceButton(props: SequenceButtonProps) {
  const { label, tooltip = label, Glyph, className, theme, isDisabled, isPressed, ref, onClick } = props;
  return (
    <ThemedTooltip title={tooltip} theme={theme}>
      <IconButton
        ref={ref}
        size={40}
        aria-label={label}
        aria-pressed={isPressed}
        // A button that is switched off would drop the focus.
        aria-disabled={isDisabled}
        tabIndex={isDisabled ? -1 : 0}
        className={className}
        onClick={isDisabled ? undefined : onClick}
        onKeyDown={props.onKeyDown}
      >
        <Glyph aria-hidden size={20} />
      </IconButton>
    </ThemedTooltip>
  );
}
