import { type Control, useController } from 'react-hook-form';

import { FieldReason } from '../fields/FieldReason.tsx';
import { TickBox } from '../fields/TickBox.tsx';
import type { CustomDateTexts } from './CustomDatePanel.tsx';
import { LateWorkDeadlineSelect } from './LateWorkDeadlineSelect.tsx';
import { NumberBox } from './NumberBox.tsx';
import { type AssignmentSettingsVisibility, resolveAssignmentSettingsVisibility } from './settingsConfig.ts';
import type { SettingsOption, SettingsSelectConfig } from './settingsMenu.tsx';
import { useSettingsStyles } from './settingsStyles.ts';
import { type AssignmentSettingsValues, PERCENT_BOUNDS } from './settingsValues.ts';

export interface LateWorkTexts extends CustomDateTexts {
  allowLateWorkLabel?: string;
  lateWorkPrefix?: string;
  lateWorkMiddle?: string;
  lateWorkSuffix?: string;
}

interface LateWorkSettingsContentProps {
  control: Control<AssignmentSettingsValues>;
  textInfo: LateWorkTexts;
  disabled?: boolean;
  visibility?: AssignmentSettingsVisibility | null;
  selectConfig?: SettingsSelectConfig;
  lateWorkDeadlineOptions?: readonly SettingsOption[];
  allowLateWork?: boolean;
  onAllowLateWorkChange?: ((isAllowed: boolean) => void) | null;
  onLateWorkDeadlineChange?: ((type: string) => void) | null;
  onFieldChange?: ((name: keyof AssignmentSettingsValues, value: string) => void) | null;
}

/** Whether late work is accepted, and the sentence that says how it counts and until when. */
export function LateWorkSettingsContent(props: LateWorkSettingsContentProps) {
  const { control, textInfo, disabled = false, allowLateWork = true, selectConfig, onFieldChange } = props;
  const visibility = props.visibility ?? resolveAssignmentSettingsVisibility();
  const { classes, cx } = useSettingsStyles();
  const percent = useController({ control, name: 'lateWorkPercent' });
  const type = useController({ control, name: 'lateWorkDeadlineType' });
  const date = useController({ control, name: 'lateWorkCustomDate' });
  const isInactive = disabled || (visibility.isAllowLateWorkCheckboxVisible && !allowLateWork);
  return (
    <>
      {visibility.isAllowLateWorkCheckboxVisible && (
        <label className={classes.check}>
          <TickBox
            size={18}
            checked={allowLateWork}
            disabled={disabled}
            onChange={(event) => props.onAllowLateWorkChange?.(event.target.checked)}
          />
          {textInfo.allowLateWorkLabel}
        </label>
      )}
      {visibility.isLateWorkRuleRowVisible && (
        <div
          className={cx(classes.ruleRow, isInactive && classes.inactive)}
          aria-disabled={isInactive || undefined}
        >
          <span>{textInfo.lateWorkPrefix}</span>
          {visibility.isLateWorkPercentFieldVisible && (
            <>
              <NumberBox
                label={textInfo.lateWorkPrefix}
                value={percent.field.value}
                bounds={PERCENT_BOUNDS}
                disabled={isInactive}
                reason={isInactive ? undefined : percent.fieldState.error?.message}
                onChange={(value) => {
                  percent.field.onChange(value);
                  onFieldChange?.('lateWorkPercent', value);
                }}
              />
              <span>{textInfo.lateWorkMiddle}</span>
            </>
          )}
          {visibility.isLateWorkDeadlineFieldVisible && (
            <FieldReason reason={isInactive ? undefined : date.fieldState.error?.message}>
              {(reasonId) => (
                <LateWorkDeadlineSelect
                  ariaLabel={textInfo.lateWorkMiddle}
                  value={type.field.value}
                  customDateValue={date.field.value}
                  options={props.lateWorkDeadlineOptions}
                  disabled={isInactive}
                  hasError={Boolean(reasonId)}
                  errorId={reasonId}
                  showCustomDatePanel={visibility.isLateWorkCustomDateFieldVisible}
                  config={selectConfig}
                  textInfo={textInfo}
                  onDeadlineChange={(value) => {
                    if (!value) return;
                    type.field.onChange(value);
                    props.onLateWorkDeadlineChange?.(value);
                    onFieldChange?.('lateWorkDeadlineType', value);
                  }}
                  onCustomDateChange={(value) => {
                    date.field.onChange(value);
                    onFieldChange?.('lateWorkCustomDate', value);
                  }}
                  onCustomDateApply={(value) => onFieldChange?.('lateWorkCustomDate', value)}
                />
              )}
            </FieldReason>
          )}
          <span>{textInfo.lateWorkSuffix}</span>
        </div>
      )}
    </>
  );
}
