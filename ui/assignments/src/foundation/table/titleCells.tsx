import IconButton from '@mui/material/IconButton';
import type { MouseEvent } from 'react';

import { TextTooltip } from '../blocks/tooltips.tsx';
import { MathMarkdownText } from '../formulas/MathMarkdownText.tsx';
import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { useLibraryText } from '../texts/LibraryTexts.tsx';
import { sanitizeString } from '../utilities/texts.ts';
import { useCellStyles } from './cellStyles.ts';

interface OverviewTemplateProps {
  name: string;
  subtitle: string;
  status?: string | null;
  onClick?: ((event: MouseEvent) => void) | null;
  imageSrc?: string | null;
  initials?: string | null;
}

export function OverviewTemplate({
  name,
  subtitle,
  status,
  onClick,
  imageSrc,
  initials,
}: OverviewTemplateProps) {
  const { classes, cx } = useCellStyles();
  const text = useLibraryText();
  const hasImage = Boolean(imageSrc || initials);
  return (
    <div className={classes.row}>
      {imageSrc && <img className={classes.image} src={imageSrc} alt={name} />}
      {!imageSrc && initials && (
        <span aria-hidden className={classes.image}>
          {initials}
        </span>
      )}
      <div className={classes.column}>
        {hasImage && <span className={classes.text}>{name}</span>}
        {!hasImage && onClick && (
          <button type="button" className={cx(classes.text, classes.link)} onClick={onClick}>
            {name}
          </button>
        )}
        {!hasImage && !onClick && <MathMarkdownText text={name} variant="subtitle2" component="p" />}
        <MathMarkdownText text={subtitle} variant="caption" component="p" />
      </div>
      {status === 'success' && (
        <LibraryIcon name="InlineSuccessIcon" size={18} aria-label={text('success')} />
      )}
      {status === 'warning' && (
        <LibraryIcon name="InlineWarningIcon" size={18} aria-label={text('warning')} />
      )}
    </div>
  );
}

interface TextChipTemplateProps<Id> {
  id?: Id | null;
  title: string;
  sections: readonly string[];
  /** Before the sections. */
  label: string;
  onEditClick?: (id: Id | null) => void;
  showEditIcon?: boolean;
  editIconTooltip?: string | null;
  hasError?: boolean;
  validationInfoToolTip?: string | null;
}

export function TextChipTemplate<Id>({
  id = null,
  title,
  sections,
  label,
  onEditClick,
  showEditIcon = false,
  editIconTooltip,
  hasError = false,
  validationInfoToolTip,
}: TextChipTemplateProps<Id>) {
  const { classes, cx } = useCellStyles();
  const text = useLibraryText();
  const edit = (event: MouseEvent) => {
    event.preventDefault();
    event.stopPropagation();
    onEditClick?.(id);
  };
  return (
    <div className={cx(classes.column, classes.text)}>
      <div className={classes.row}>
        <span id={`select-${sanitizeString(title)}`} className={classes.title}>
          {title}
        </span>
        {showEditIcon && (
          <TextTooltip tooltip={editIconTooltip} placement="top">
            <IconButton
              className={cx(classes.iconButton, 'editActionIcon', !hasError && classes.hiddenAction)}
              aria-label={editIconTooltip || text('edit')}
              onClick={edit}
            >
              <LibraryIcon name="EditActionIcon" size={16} />
            </IconButton>
          </TextTooltip>
        )}
        {hasError && (
          <TextTooltip tooltip={validationInfoToolTip} placement="top">
            <IconButton
              className={cx(classes.iconButton, classes.error)}
              aria-label={validationInfoToolTip || text('warning')}
              onClick={(event) => event.stopPropagation()}
            >
              <LibraryIcon name="AlertIcon" size={18} />
            </IconButton>
          </TextTooltip>
        )}
      </div>
      <div className={classes.chips}>
        {label && <span className={classes.small}>{label}:</span>}
        {sections.map((section) => (
          <span key={section} className={cx(classes.chip, classes.greyChip)}>
            {section}
          </span>
        ))}
      </div>
    </div>
  );
}
