import { PillButton } from '../../foundation/blocks/PillButton.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import type { useCopied } from './useCopied.ts';

interface CopyButtonProps {
  text: string;
  copied: ReturnType<typeof useCopied>;
  label?: string;
  copiedLabel?: string;
  /** Before the label, until the text is copied. */
  iconName?: string;
  className?: string;
}

export function CopyButton({ text, copied, label, copiedLabel, iconName, className }: CopyButtonProps) {
  const icon = copied.isCopied ? 'CopiedIcon' : iconName;
  return (
    <PillButton
      look="outlined"
      className={className}
      disabled={!text.trim()}
      startIcon={icon && <LibraryIcon name={icon} size={16} />}
      onClick={() => void copied.copy(text)}
    >
      <span aria-live="polite">{copied.isCopied ? copiedLabel : label}</span>
    </PillButton>
  );
}
