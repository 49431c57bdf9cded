import { useId } from 'react';
import { type Control, useController } from 'react-hook-form';

import type { AssignmentSettingsTexts } from './AssignmentSettingsForm.tsx';
import { NumberBox } from './NumberBox.tsx';
import type { AssignmentSettingsVisibility } from './settingsConfig.ts';
import { SettingsRadioCard } from './SettingsRadioCard.tsx';
import { useSettingsStyles } from './settingsStyles.ts';
import {
  type AssignmentSettingsValues,
  BASE_VALUE_BOUNDS,
  GRADEBOOK_DISPLAY_MODE,
} from './settingsValues.ts';

interface GradebookCardsProps {
  control: Control<AssignmentSettingsValues>;
  textInfo: AssignmentSettingsTexts;
  visibility: AssignmentSettingsVisibility;
  onModeChange: (mode: string) => void;
  onBaseValueChange: (value: string) => void;
}

const { RAW_SCORE, EQUAL_WEIGHTING } = GRADEBOOK_DISPLAY_MODE;

/** The ways of showing scores. */
export function GradebookCards(props: GradebookCardsProps) {
  const { control, textInfo, visibility, onModeChange, onBaseValueChange } = props;
  const { classes } = useSettingsStyles();
  const name = useId();
  const { field: mode } = useController({ control, name: 'gradebookDisplayMode' });
  const { field: baseValue, fieldState } = useController({ control, name: 'equalWeightingBaseValue' });
  const isWeighted = mode.value === EQUAL_WEIGHTING;
  const cardProps = (id: string) => ({
    id,
    name,
    selected: mode.value === id,
    disabled: visibility.disableAllFields,
    onSelect: onModeChange,
  });
  return (
    <fieldset role="radiogroup" className={classes.cards} aria-label={textInfo.gradebookSectionTitle}>
      {visibility.isRawScoreOptionVisible && (
        <SettingsRadioCard
          {...cardProps(RAW_SCORE)}
          title={textInfo.rawScoreTitle ?? ''}
          description={textInfo.rawScoreDescription ?? ''}
        />
      )}
      {visibility.isEqualWeightingOptionVisible && (
        <SettingsRadioCard
          {...cardProps(EQUAL_WEIGHTING)}
          title={textInfo.equalWeightingTitle ?? ''}
          description={textInfo.equalWeightingDescription ?? ''}
        >
          {visibility.isEqualWeightingBaseValueVisible && (
            <div className={classes.base}>
              <span>{textInfo.baseValueLabel}</span>
              <NumberBox
                label={textInfo.baseValueLabel}
                className={classes.baseBox}
                value={baseValue.value}
                bounds={BASE_VALUE_BOUNDS}
                disabled={!isWeighted || visibility.disableAllFields}
                reason={isWeighted ? fieldState.error?.message : undefined}
                onChange={onBaseValueChange}
              />
            </div>
          )}
        </SettingsRadioCard>
      )}
    </fieldset>
  );
}
