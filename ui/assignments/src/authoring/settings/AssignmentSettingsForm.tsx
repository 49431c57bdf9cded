import type { TimeZoneOption } from '@velmora/framework/dates';
import { Fragment, type MouseEvent, type ReactNode, useEffect, useMemo, useRef } from 'react';
import { useForm, useWatch } from 'react-hook-form';

import { InlineActionAlert } from '../../foundation/alerts/InlineActionAlert.tsx';
import { PillButton } from '../../foundation/blocks/PillButton.tsx';
import { tokens } from '../../foundation/styles/tokens.ts';
import { FormTimeField } from '../fields/formFields.tsx';
import { GradebookCards } from './GradebookCards.tsx';
import { type GradebookInfoTexts, GradebookInfoModalWithStyles } from './GradebookInfoModal.tsx';
import { LateWorkSettingsContent, type LateWorkTexts } from './LateWorkSettingsContent.tsx';
import {
  type AssignmentSettingsConfig,
  mergeAssignmentSettingsConfig,
  resolveAssignmentSettingsVisibility,
} from './settingsConfig.ts';
import type { SettingsOption } from './settingsMenu.tsx';
import { buildSettingsRules, type SettingsRuleTexts } from './settingsRules.ts';
import { SettingsSectionHeader } from './SettingsSectionHeader.tsx';
import { SettingsSelectField } from './SettingsSelectField.tsx';
import { hostedSettings, useSettingsStyles } from './settingsStyles.ts';
import { SettingsTimeZoneField } from './SettingsTimeZoneField.tsx';
import { type AssignmentSettingsValues, buildAssignmentSettingsFormDefaultValues } from './settingsValues.ts';

type FieldName = keyof AssignmentSettingsValues;

export interface AssignmentSettingsTexts extends LateWorkTexts, SettingsRuleTexts, GradebookInfoTexts {
  lmsAlertMessage?: string;
  gradebookSectionTitle?: string;
  dueDatesSectionTitle?: string;
  lateWorkSectionTitle?: string;
  availabilitySectionTitle?: string;
  gradebookInfoButtonAriaLabel?: string;
  rawScoreTitle?: string;
  rawScoreDescription?: string;
  equalWeightingTitle?: string;
  equalWeightingDescription?: string;
  baseValueLabel?: string;
  defaultDueTimeLabel?: string;
  courseTimeZoneLabel?: string;
  availabilityFieldLabel?: string;
  cancelButtonLabel?: string;
  saveButtonLabel?: string;
}

/** Where a value is handed over, the others come with it as they are right after the change. */
interface SettingsCallbacks {
  onFieldChange?: (name: FieldName, value: string | boolean, values: AssignmentSettingsValues) => void;
  onGradebookDisplayModeChange?: (mode: string) => void;
  onAllowLateWorkChange?: (isAllowed: boolean) => void;
  onLateWorkDeadlineChange?: (type: string) => void;
  onGradebookInfoOpen?: (event: MouseEvent) => void;
  onGradebookInfoClose?: () => void;
  onCancel?: () => void;
  onSave?: (values: AssignmentSettingsValues) => void;
}

interface AssignmentSettingsFormProps {
  initialValues?: Partial<AssignmentSettingsValues>;
  textInfo: AssignmentSettingsTexts;
  /** Another one loads `initialValues` anew. */
  formKey?: string | number;
  timeZoneOptions?: readonly TimeZoneOption[];
  lateWorkDeadlineOptions?: readonly SettingsOption[];
  assignmentAvailabilityOptions?: readonly SettingsOption[];
  isSubmitting?: boolean;
  showInfoModal?: boolean;
  /** False for a host that shows the information itself. */
  renderGradebookInfoModal?: boolean;
  config?: Partial<AssignmentSettingsConfig>;
  callback: SettingsCallbacks;
}

const NO_CONFIG: Partial<AssignmentSettingsConfig> = {};

/** What holds for all assignments of a course. */
export const AssignmentSettingsForm = hostedSettings((props: AssignmentSettingsFormProps) => {
  const { initialValues, textInfo, formKey = 0, config = NO_CONFIG, callback, isSubmitting = false } = props;
  const { classes } = useSettingsStyles();
  const merged = useMemo(() => mergeAssignmentSettingsConfig(config), [config]);
  const visibility = useMemo(() => resolveAssignmentSettingsVisibility(config), [config]);
  const selectConfig = useMemo(
    () => ({ showSelectedCheckIcon: merged.showSelectCheckIcon !== false }),
    [merged],
  );
  const resolver = useMemo(() => buildSettingsRules(visibility, textInfo), [visibility, textInfo]);
  const { control, formState, getValues, reset, setValue, trigger } = useForm<AssignmentSettingsValues>({
    mode: 'onChange',
    resolver,
    defaultValues: buildAssignmentSettingsFormDefaultValues(initialValues),
  });
  const { isValid, isDirty } = formState;
  const [mode, allowLateWork, deadlineType, availability] = useWatch({
    control,
    name: ['gradebookDisplayMode', 'allowLateWork', 'lateWorkDeadlineType', 'assignmentAvailability'],
  });

  const load = useRef(initialValues);
  useEffect(() => {
    load.current = initialValues;
  });
  useEffect(() => {
    reset(buildAssignmentSettingsFormDefaultValues(load.current));
  }, [formKey, reset]);
  // What is wrong with one field depends on others.
  useEffect(() => {
    void trigger();
  }, [formKey, resolver, mode, allowLateWork, deadlineType, trigger]);

  const report = (name: FieldName, value: string | boolean) =>
    callback.onFieldChange?.(name, value, getValues());
  const store = (name: FieldName, value: string | boolean) =>
    setValue(name, value, { shouldDirty: true, shouldValidate: true });
  const change = (name: FieldName, value: string | boolean) => {
    store(name, value);
    report(name, value);
  };

  const groups: Record<string, ReactNode> = {
    gradebookAndDueDates: (visibility.isGradebookSectionVisible || visibility.isDueDatesSectionVisible) && (
      <>
        {visibility.isGradebookSectionVisible && (
          <section className={classes.section}>
            {visibility.isGradebookSectionTitleVisible && (
              <SettingsSectionHeader
                title={textInfo.gradebookSectionTitle ?? ''}
                showGradebookInfoButton={visibility.isGradebookInfoButtonVisible}
                infoButtonAriaLabel={textInfo.gradebookInfoButtonAriaLabel}
                onInfoClick={callback.onGradebookInfoOpen}
              />
            )}
            <GradebookCards
              control={control}
              textInfo={textInfo}
              visibility={visibility}
              onModeChange={(value) => {
                store('gradebookDisplayMode', value);
                callback.onGradebookDisplayModeChange?.(value);
                report('gradebookDisplayMode', value);
              }}
              onBaseValueChange={(value) => change('equalWeightingBaseValue', value)}
            />
          </section>
        )}
        {visibility.isDueDatesSectionVisible && (
          <section className={classes.section}>
            {visibility.isDueDatesSectionTitleVisible && (
              <SettingsSectionHeader title={textInfo.dueDatesSectionTitle ?? ''} />
            )}
            <div className={classes.dueDates}>
              {visibility.isDefaultDueTimeFieldVisible && (
                <FormTimeField
                  name="defaultDueTime"
                  control={control}
                  label={textInfo.defaultDueTimeLabel ?? ''}
                  onAfterChange={(time) => report('defaultDueTime', time)}
                />
              )}
              {visibility.isCourseTimeZoneFieldVisible && (
                <SettingsTimeZoneField
                  name="courseTimeZone"
                  control={control}
                  label={textInfo.courseTimeZoneLabel ?? ''}
                  options={props.timeZoneOptions}
                  onChange={(zone) => report('courseTimeZone', zone)}
                />
              )}
            </div>
          </section>
        )}
      </>
    ),
    lateWork: visibility.isLateWorkSectionVisible && (
      <section className={classes.section}>
        {visibility.isLateWorkSectionTitleVisible && (
          <SettingsSectionHeader title={textInfo.lateWorkSectionTitle ?? ''} />
        )}
        <LateWorkSettingsContent
          control={control}
          textInfo={textInfo}
          disabled={visibility.disableAllFields}
          visibility={visibility}
          selectConfig={selectConfig}
          lateWorkDeadlineOptions={props.lateWorkDeadlineOptions}
          allowLateWork={allowLateWork}
          onAllowLateWorkChange={(isAllowed) => {
            store('allowLateWork', isAllowed);
            callback.onAllowLateWorkChange?.(isAllowed);
            report('allowLateWork', isAllowed);
          }}
          onLateWorkDeadlineChange={callback.onLateWorkDeadlineChange}
          onFieldChange={report}
        />
      </section>
    ),
    availability: visibility.isAvailabilitySectionVisible && (
      <section className={classes.section}>
        {visibility.isAvailabilitySectionTitleVisible && (
          <SettingsSectionHeader title={textInfo.availabilitySectionTitle ?? ''} />
        )}
        <SettingsSelectField
          label={textInfo.availabilityFieldLabel}
          value={availability}
          options={props.assignmentAvailabilityOptions}
          config={selectConfig}
          disabled={visibility.disableAllFields}
          onChange={(value) => change('assignmentAvailability', value)}
        />
      </section>
    ),
  };
  const shown = Object.entries(groups).filter(([, group]) => Boolean(group));
  const isLocked =
    visibility.disableAllFields || isSubmitting || !isValid || (merged.requireDirtyToSave && !isDirty);
  return (
    <div className={classes.root}>
      {visibility.showAlertBanner && (
        <InlineActionAlert message={textInfo.lmsAlertMessage} accentColor={tokens.linkDefault} />
      )}
      <div className={classes.pane}>
        {shown.map(([key, group], position) => (
          <Fragment key={key}>
            {position > 0 && <hr className={classes.rule} />}
            {group}
          </Fragment>
        ))}
      </div>
      {visibility.showFormActions && (
        <div className={classes.actions}>
          {visibility.showCancelButton && (
            <PillButton
              type="button"
              look="outlined"
              className={classes.action}
              disabled={isSubmitting}
              onClick={() => callback.onCancel?.()}
            >
              {textInfo.cancelButtonLabel}
            </PillButton>
          )}
          {visibility.showSaveButton && (
            <PillButton
              type="button"
              className={classes.action}
              disabled={isLocked}
              onClick={() => callback.onSave?.(getValues())}
            >
              {textInfo.saveButtonLabel}
            </PillButton>
          )}
        </div>
      )}
      {visibility.showGradebookInfoModal && (props.renderGradebookInfoModal ?? true) && (
        <GradebookInfoModalWithStyles
          open={props.showInfoModal ?? false}
          textInfo={textInfo}
          onClose={callback.onGradebookInfoClose}
        />
      )}
    </div>
  );
});
