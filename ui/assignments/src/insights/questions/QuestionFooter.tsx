import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import { useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { InfoDialog } from '../../foundation/cards/InfoDialog.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { tokens } from '../../foundation/styles/tokens.ts';
import { useLibraryText } from '../../foundation/texts/LibraryTexts.tsx';
import type { FooterDialog, FooterLink } from './mcqRecords.ts';

interface QuestionFooterProps {
  question: string;
  questionId?: string;
  footer: string;
  dialog?: FooterDialog;
  links: readonly FooterLink[];
}

const useStyles = makeStyles({ name: 'QuestionFooter' })({
  root: {
    display: 'flex',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    marginTop: 16,
  },
  links: { display: 'flex', flexDirection: 'column', alignItems: 'flex-start', gap: 8 },
  askAi: {
    minWidth: 180,
    padding: '8px 20px',
    borderRadius: 1000,
    background: tokens.newBadgeGradient,
    color: tokens.whiteFont,
    textTransform: 'none',
  },
  link: {
    padding: 0,
    color: tokens.linkDefault,
    textTransform: 'none',
    '&:hover': { textDecoration: 'underline' },
  },
  note: { display: 'flex', alignItems: 'center', color: tokens.greyColor, fontSize: tokens.fontSize12 },
  noteButton: { padding: 4, color: 'inherit' },
});

/** What can be done about a question, and a note that can tell more. */
export function QuestionFooter({ question, questionId, footer, dialog = {}, links }: QuestionFooterProps) {
  const { classes } = useStyles();
  const say = useLibraryText();
  const [isOpen, setIsOpen] = useState(false);
  if (links.length === 0 && !footer) return null;
  return (
    <div className={classes.root}>
      {links.length > 0 && (
        <div className={classes.links}>
          {links.map(({ id, label, title, iconName, handleOnClick }) => {
            const isAskAi = id === 'ask-ai';
            return (
              <Button
                key={id}
                className={isAskAi ? classes.askAi : classes.link}
                aria-label={isAskAi ? label : undefined}
                startIcon={isAskAi && iconName && <LibraryIcon name={iconName} size={20} />}
                onClick={(event) => {
                  event.stopPropagation();
                  if (isAskAi) handleOnClick?.(question, questionId);
                  else handleOnClick?.();
                }}
              >
                {isAskAi ? label : title}
              </Button>
            );
          })}
        </div>
      )}
      {footer && (
        <span className={classes.note}>
          {footer}
          {(dialog.title || dialog.content) && (
            <IconButton
              className={classes.noteButton}
              aria-label={say('moreInformation')}
              onClick={(event) => {
                event.stopPropagation();
                setIsOpen(true);
              }}
            >
              <LibraryIcon name="FooterInfoIcon" size={16} />
            </IconButton>
          )}
        </span>
      )}
      <InfoDialog
        open={isOpen}
        onClose={() => setIsOpen(false)}
        title={dialog.title ?? ''}
        content={dialog.content ?? ''}
        confirmText={dialog.confirmText || 'Confirm'}
        showCloseButton={dialog.showCloseButton ?? true}
        onConfirm={dialog.onConfirm}
      />
    </div>
  );
}
