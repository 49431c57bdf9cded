import { statusColorUtils } from '@velmora/framework/assignments';
import type { CSSProperties } from 'react';
import { makeStyles } from 'tss-react/mui';

import { DropdownMenu } from '../../foundation/blocks/DropdownMenu.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { normalizeStatus } from '../../foundation/utilities/texts.ts';
import { useText } from '../texts/index.ts';
import type { FeedbackSection } from './mcqRecords.ts';

interface FeedbackTagProps {
  label: string;
  /** The state whose colours it has, where the label is no name of one. */
  status?: string;
  width?: CSSProperties['width'];
}

const useStyles = makeStyles({ name: 'FeedbackTag' })({
  tag: {
    display: 'inline-block',
    boxSizing: 'border-box',
    padding: '2px 8px',
    borderRadius: 4,
    background: tokens.nameLabelBgColor,
    color: tokens.timeIconColor,
    fontSize: tokens.fontSize14,
    fontWeight: tokens.fontWeight500,
    lineHeight: tokens.lineHeight20,
    whiteSpace: 'nowrap',
  },
  trigger: {
    display: 'flex',
    alignItems: 'center',
    gap: 4,
    color: tokens.blackColor,
    fontFamily: tokens.fontFamilyMix,
  },
  entry: {
    display: 'flex',
    alignItems: 'center',
    width: '100%',
    minHeight: rem(36),
    padding: '4px 8px',
    '& > *': { fontSize: tokens.fontSize12 },
  },
  current: { background: tokens.lightThemeBgColor2 },
});

/** The state of a question as a pill in its colours. */
export function FeedbackTag({ label, status = label, width }: FeedbackTagProps) {
  const { classes } = useStyles();
  const { backgroundColor, color } = statusColorUtils.getStatusStyles(normalizeStatus(status));
  return (
    <span className={classes.tag} style={{ background: backgroundColor, color, width }}>
      {label}
    </span>
  );
}

interface FeedbackTagMenuProps {
  selectedTag: string;
  sections: readonly FeedbackSection[];
  onSelect: (section: FeedbackSection) => void;
  /** The page of the frame in which the card is shown. */
  frameDoc?: Document | null;
}

/** Lets the state of a question be changed. */
export function FeedbackTagMenu({ selectedTag, sections, onSelect, frameDoc }: FeedbackTagMenuProps) {
  const { classes, cx } = useStyles();
  const say = useText();
  const selected = sections.find(({ label }) => label === selectedTag);
  return (
    <DropdownMenu
      items={sections.map((section) => ({ ...section, onClick: () => onSelect(section) }))}
      triggerAriaLabel={`${say('selectTag')}: ${selectedTag}`}
      triggerContent={
        <span className={classes.trigger}>
          <FeedbackTag label={selectedTag} status={selected?.id} />
          <LibraryIcon name="DropdownCaretDownIcon" size={18} />
        </span>
      }
      triggerHoverStyle={{ background: 'transparent' }}
      dropdownStyle={{ minWidth: 200, border: '1px solid #6F3FF5', borderRadius: 4 }}
      renderItem={({ id, label }, isHovered) => (
        <span className={cx(classes.entry, (isHovered || label === selectedTag) && classes.current)}>
          <FeedbackTag label={label} status={id} width="100%" />
        </span>
      )}
      usePortal
      frameDoc={frameDoc}
    />
  );
}
