import IconButton from '@mui/material/IconButton';
import visuallyHidden from '@mui/utils/visuallyHidden';
import { dateTimeUtils, type TimeZoneOption } from '@velmora/framework/dates';
import { type CSSProperties, useId, useState } from 'react';
import { useController, useForm, useWatch } from 'react-hook-form';

import { PillButton } from '../../../foundation/blocks/PillButton.tsx';
import { InfoDialog } from '../../../foundation/cards/InfoDialog.tsx';
import {
  type CourseDates,
  getEarliestStartDay,
  getLatestEndDay,
  getLatestStartDay,
} from '../../../foundation/dates/courseDates.ts';
import { parseLocalDay, toLocalDay } from '../../../foundation/dates/days.ts';
import { LibraryIcon } from '../../../foundation/icons/LibraryIcon.tsx';
import type { QuickScheduleFormValues } from '../../../foundation/schedule/quickSchedule.ts';
import {
  buildEndDateRule,
  buildStartDateRule,
  hasQuickScheduleSlots,
} from '../../../foundation/schedule/scheduleRules.ts';
import { FieldReason } from '../../fields/FieldReason.tsx';
import { TimeZoneSelect } from '../../fields/TimeZoneSelect.tsx';
import { useFormStyles } from './formStyles.ts';
import { type DateChange, QuickScheduleDateField } from './QuickScheduleDateField.tsx';
import { type DayOfWeek, QuickScheduleDueDaysField } from './QuickScheduleDueDaysField.tsx';
import { QuickScheduleTimeField } from './QuickScheduleTimeField.tsx';
import { toStartValues } from './startValues.ts';

type RequiredText =
  | 'pageTitle'
  | 'sectionTitle'
  | 'sectionDescription'
  | 'dueDaysLabel'
  | 'dueDaysRequiredError'
  | 'dueTimeLabel'
  | 'dueTimeRequiredError'
  | 'startDateLabel'
  | 'endDateLabel'
  | 'datePlaceholder'
  | 'startDateRequiredError'
  | 'endDateRequiredError'
  | 'cancelLabel'
  | 'saveLabel';

type OptionalText =
  | 'dueDaysTip'
  | 'dueDaysPlaceholder'
  | 'timeZoneLabel'
  | 'timeZoneRequiredError'
  | 'startDateOutOfRangeError'
  | 'endDateOutOfRangeError'
  | 'noAssignmentsModalTitle'
  | 'noAssignmentsModalMessage'
  | 'noAssignmentsModalDoneLabel'
  | 'closeLabel'
  | 'backButtonLabel'
  | 'aiDisclaimer'
  | 'formValidationLiveRegion';

interface QuickScheduleFormProps {
  textInfo: Record<RequiredText, string> & Partial<Record<OptionalText, string>>;
  initialValues?: Partial<QuickScheduleFormValues>;
  daysOfWeek?: readonly DayOfWeek[];
  timeZoneOptions?: readonly TimeZoneOption[];
  parentApp?: string;
  isSubmitting?: boolean;
  courseDateBounds?: CourseDates;
  callback?: {
    onBack?: () => void;
    onCancel?: () => void;
    /** Its days are storage dates. */
    onSave?: (values: QuickScheduleFormValues) => void;
    onDueDaysChange?: (days: string[]) => void;
    onDueTimeChange?: (time: string) => void;
    onTimeZoneChange?: (zone: string) => void;
    onStartDateChange?: DateChange;
    onEndDateChange?: DateChange;
  };
  classes?: Partial<ReturnType<typeof useFormStyles>['classes']>;
}

/** In days, where the course has no end: one wrong digit would plan for centuries. */
const LONGEST_TERM = 2 * 366;
const ALERT_STYLE = { '--disclaimer-max-width': '546px' } as CSSProperties;

/** Asks for the weekdays, the time and the days between which assignments are due. */
export function QuickScheduleForm({
  textInfo: texts,
  initialValues = {},
  daysOfWeek,
  timeZoneOptions = [],
  parentApp = 'dalvo',
  isSubmitting = false,
  courseDateBounds: course = {},
  callback = {},
  classes: own,
}: QuickScheduleFormProps) {
  const { classes } = useFormStyles(undefined, { props: { classes: own } });
  const id = useId();
  const [hasNoDays, setHasNoDays] = useState(false);
  const { control, handleSubmit, formState } = useForm<QuickScheduleFormValues>({
    mode: 'onChange',
    defaultValues: toStartValues(initialValues, timeZoneOptions, course),
  });
  const startDay = parseLocalDay(useWatch({ control, name: 'startDate' })) ?? getEarliestStartDay(course);
  const zone = useController({
    control,
    name: 'timeZone',
    rules: { required: texts.timeZoneRequiredError || true },
  });
  const checkStart = buildStartDateRule(course, texts.startDateOutOfRangeError);
  const checkEnd = buildEndDateRule(course, texts.endDateOutOfRangeError);
  const save = handleSubmit((values) => {
    if (hasQuickScheduleSlots(values)) callback.onSave?.(values);
    else setHasNoDays(true);
  });
  const days = {
    control,
    parentApp,
    placeholderText: texts.datePlaceholder,
    toIso: dateTimeUtils.formatDateToStorage,
  };

  return (
    <form
      noValidate
      className={classes.root}
      aria-label={texts.pageTitle}
      onSubmit={(event) => void save(event)}
    >
      {callback.onBack && texts.backButtonLabel && (
        <IconButton
          className={classes.backButton}
          aria-label={texts.backButtonLabel}
          onClick={callback.onBack}
        >
          <LibraryIcon name="BackIcon" />
        </IconButton>
      )}
      <div>
        <h3 className={classes.sectionTitle}>{texts.sectionTitle}</h3>
        <p className={classes.sectionDescription}>{texts.sectionDescription}</p>
      </div>
      <div className={classes.daysRow}>
        <QuickScheduleDueDaysField
          control={control}
          name="dueDays"
          id={`${id}-days`}
          label={texts.dueDaysLabel}
          helperText={texts.dueDaysTip}
          placeholder={texts.dueDaysPlaceholder}
          daysOfWeek={daysOfWeek}
          requiredErrorMessage={texts.dueDaysRequiredError}
          onChange={callback.onDueDaysChange}
        />
      </div>
      <div className={classes.timeRow}>
        <QuickScheduleTimeField
          control={control}
          name="dueTime"
          label={texts.dueTimeLabel}
          rules={{ required: texts.dueTimeRequiredError }}
          parentApp={parentApp}
          onChange={callback.onDueTimeChange}
        />
        <FieldReason reason={zone.fieldState.error?.message}>
          {() => (
            <TimeZoneSelect
              className="quick-schedule-form-timezone-field"
              label={texts.timeZoneLabel}
              value={zone.field.value}
              options={timeZoneOptions}
              icons={{ timeZone: <LibraryIcon name="TimeZoneIcon" size={18} /> }}
              hasError={zone.fieldState.invalid}
              onChange={(value) => {
                zone.field.onChange(value);
                callback.onTimeZoneChange?.(value);
              }}
            />
          )}
        </FieldReason>
      </div>
      <div className={classes.dateRow}>
        <QuickScheduleDateField
          {...days}
          name="startDate"
          label={texts.startDateLabel}
          rules={{
            required: texts.startDateRequiredError,
            validate: (day) => checkStart(String(day)),
          }}
          takesOddDay={(day) => checkStart(day) !== true}
          minDate={getEarliestStartDay(course)}
          maxDate={getLatestStartDay(course)}
          onDateChange={callback.onStartDateChange}
        />
        <QuickScheduleDateField
          {...days}
          name="endDate"
          label={texts.endDateLabel}
          rules={{
            required: texts.endDateRequiredError,
            validate: (day) => checkEnd(String(day)),
          }}
          takesOddDay={(day) => checkEnd(day) !== true || day < dateTimeUtils.formatDateToStorage(startDay)}
          minDate={startDay}
          maxDate={getLatestEndDay(course) ?? toLocalDay(startDay, LONGEST_TERM)}
          onDateChange={callback.onEndDateChange}
        />
      </div>
      <output style={visuallyHidden}>
        {formState.isSubmitted && !formState.isValid && texts.formValidationLiveRegion}
      </output>
      <div className={classes.actions}>
        <PillButton look="outlined" className={classes.button} onClick={() => callback.onCancel?.()}>
          {texts.cancelLabel}
        </PillButton>
        <PillButton type="submit" className={classes.button} disabled={isSubmitting}>
          {texts.saveLabel}
        </PillButton>
      </div>
      {texts.aiDisclaimer && <p className={classes.disclaimer}>{texts.aiDisclaimer}</p>}
      <InfoDialog
        open={hasNoDays}
        onClose={() => setHasNoDays(false)}
        customStyles={ALERT_STYLE}
        title={texts.noAssignmentsModalTitle ?? ''}
        content={texts.noAssignmentsModalMessage ?? ''}
        confirmText={texts.noAssignmentsModalDoneLabel}
        closeLabel={texts.closeLabel}
      />
    </form>
  );
}
