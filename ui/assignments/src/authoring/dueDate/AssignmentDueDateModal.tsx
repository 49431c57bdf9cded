import { dateTimeUtils } from '@velmora/framework/dates';
import { useEffect, useId } from 'react';
import { useForm } from 'react-hook-form';
import { makeStyles } from 'tss-react/mui';

import { PillButton } from '../../foundation/blocks/PillButton.tsx';
import { CustomModal } from '../../foundation/cards/CustomModal.tsx';
import { DEFAULT_DUE_TIME } from '../../foundation/constants.ts';
import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { validateDate } from '../../foundation/validation/dueDates.ts';
import { paneTitle } from '../fields/headingStyles.ts';
import { type DueDateBounds, DueDateInlinePickerField } from './DueDateInlinePicker.tsx';

export interface DatedAssignment {
  id: string;
  title?: string;
  /** A storage date, with which the dialog begins. */
  date?: string;
}

export interface DueDateTexts {
  dueDateModalTitle?: string;
  dueDateModalDoneLabel?: string;
}

interface AssignmentDueDateModalProps<Assignment extends DatedAssignment> extends DueDateBounds {
  open?: boolean;
  assignment?: Assignment | null;
  textInfo?: DueDateTexts;
  onClose?: () => void;
  /** With a storage date, else the instant of 23:59 on the day, on clocks here. The dialog stays open. */
  onDone?: (assignment: Assignment, dueDate: string) => void;
  validateDueDate?: ((value: string) => true | string) | null;
  returnStorageDate?: boolean;
}

const useStyles = makeStyles({ name: 'AssignmentDueDateModal' })({
  paper: {
    width: rem(546),
    maxWidth: `min(${rem(546)}, calc(100vw - 32px))`,
    maxHeight: 'calc(100vh - 32px)',
    padding: 48,
    borderRadius: 24,
    [tokens['md-sm-maxwidth']]: { padding: 24 },
  },
  closeButton: { top: 16, insetInlineEnd: 16 },
  content: { display: 'flex', flexDirection: 'column', gap: 16, minHeight: 0 },
  title: { ...paneTitle, paddingInlineEnd: 24 },
  // The scroll area leaves room for the focus rings in it.
  body: { maxWidth: rem(458), margin: -4, padding: 4, overflow: 'auto' },
  footer: { display: 'flex', justifyContent: 'flex-end', maxWidth: rem(450) },
  done: { ...commonStyleHelpers().focusVisible, '&.Mui-disabled': { opacity: 0.5 } },
});

/** Asks for the day on which an assignment is due. */
export function AssignmentDueDateModal<Assignment extends DatedAssignment>(
  props: AssignmentDueDateModalProps<Assignment>,
) {
  const { open = false, assignment, textInfo = {}, onClose = doNothing } = props;
  const { classes } = useStyles();
  const titleId = useId();
  return (
    <CustomModal open={open} onClose={onClose} classes={classes} aria-labelledby={titleId}>
      <h2 id={titleId} className={classes.title}>
        {textInfo.dueDateModalTitle ?? 'Assignment due date'}
      </h2>
      <DueDateForm key={`${assignment?.id} ${assignment?.date}`} {...props} />
    </CustomModal>
  );
}

function DueDateForm<Assignment extends DatedAssignment>(props: AssignmentDueDateModalProps<Assignment>) {
  const { assignment, validateDueDate, returnStorageDate = false, textInfo = {} } = props;
  const { classes } = useStyles();
  const { control, formState, handleSubmit, trigger } = useForm({
    mode: 'onChange',
    defaultValues: { dueDate: assignment?.date ?? '' },
  });
  const check = (value: string) => validateDueDate?.(value) ?? validateDate(value)?.message ?? true;
  // A day that has passed says so before another is picked.
  useEffect(() => {
    if (assignment?.date) void trigger();
  }, [assignment, trigger]);

  const finish = ({ dueDate }: { dueDate: string }) => {
    if (assignment) props.onDone?.(assignment, returnStorageDate ? dueDate : toInstant(dueDate));
  };
  return (
    <>
      <div className={classes.body}>
        <DueDateInlinePickerField
          name="dueDate"
          control={control}
          rules={{ validate: check }}
          minDate={props.minDate}
          maxDate={props.maxDate}
          filterDate={props.filterDate}
          placeholderText={props.placeholderText}
        />
      </div>
      <div className={classes.footer}>
        <PillButton
          type="button"
          className={classes.done}
          disabled={!formState.isValid}
          onClick={() => void handleSubmit(finish)()}
        >
          {textInfo.dueDateModalDoneLabel ?? 'Done'}
        </PillButton>
      </div>
    </>
  );
}

function toInstant(day: string): string {
  const instant = dateTimeUtils.wallClockToUTC(day, DEFAULT_DUE_TIME, dateTimeUtils.getBrowserTimezone());
  return instant?.toISOString() ?? '';
}

function doNothing(): void {}
