import { TextTooltip } from '../../foundation/blocks/tooltips.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { useText } from '../texts/index.ts';
import { useItemStyles } from './itemStyles.ts';
import { type AssignmentItem, type SectionChip, toChip } from './listItem.ts';
import { stopPress } from './stopPress.ts';

interface SectionStripProps {
  prefix?: string;
  sections: NonNullable<AssignmentItem['sections']>;
  isMuted: boolean;
  /** Absent where chips can't be removed. */
  onRemove?: (id: SectionChip['id']) => void;
}

const LONGEST = 24;

/** What an assignment covers, in one line that scrolls. */
export function SectionStrip({ prefix, sections, isMuted, onRemove }: SectionStripProps) {
  const { classes, cx } = useItemStyles();
  const say = useText();
  return (
    <div className={classes.sections}>
      {prefix && <span>{prefix}</span>}
      <div ref={letKeysScroll} className={classes.strip}>
        {sections.map(toChip).map(({ id, label }) => {
          const isLong = label.length > LONGEST;
          return (
            <TextTooltip key={id} tooltip={label} showTooltip={isLong}>
              <span className={cx(classes.chip, isMuted && classes.mutedChip)}>
                {isLong ? `${label.slice(0, LONGEST)}…` : label}
                {onRemove && (
                  <button
                    type="button"
                    className={classes.chipRemover}
                    aria-label={say('removeSection', { name: label })}
                    onClick={stopPress(() => onRemove(id))}
                  >
                    <LibraryIcon name="CloseIcon" size={12} />
                  </button>
                )}
              </span>
            </TextTooltip>
          );
        })}
      </div>
    </div>
  );
}

/** Only what doesn't fit needs the focus. */
function letKeysScroll(strip: HTMLElement | null): void {
  if (strip && strip.scrollWidth > strip.clientWidth) strip.tabIndex = 0;
}
