import type { FieldErrors, Resolver } from 'react-hook-form';

import { isValidTypedCustomDate, toTypedCustomDate } from './customDates.ts';
import type { AssignmentSettingsVisibility } from './settingsConfig.ts';
import {
  type AssignmentSettingsValues,
  BASE_VALUE_BOUNDS,
  GRADEBOOK_DISPLAY_MODE,
  LATE_WORK_DEADLINE_TYPE,
  parseSettingsNumber,
  PERCENT_BOUNDS,
} from './settingsValues.ts';

export interface SettingsRuleTexts {
  baseValueRequired?: string;
  baseValueInvalid?: string;
  lateWorkPercentRequired?: string;
  lateWorkPercentInvalid?: string;
  customDateRequired?: string;
  customDateInvalid?: string;
}

/** Checks what applies as the form stands: a field that is hidden or switched off has nothing wrong. */
export function buildSettingsRules(
  visibility: AssignmentSettingsVisibility,
  texts: SettingsRuleTexts,
): Resolver<AssignmentSettingsValues> {
  return (values) => {
    const { allowLateWork, lateWorkDeadlineType, lateWorkCustomDate } = values;
    const isWeighted = values.gradebookDisplayMode === GRADEBOOK_DISPLAY_MODE.EQUAL_WEIGHTING;
    const hasCustomDate = allowLateWork && lateWorkDeadlineType === LATE_WORK_DEADLINE_TYPE.CUSTOM;
    const messages = {
      equalWeightingBaseValue:
        visibility.isEqualWeightingBaseValueVisible &&
        isWeighted &&
        checkNumber(values.equalWeightingBaseValue, BASE_VALUE_BOUNDS, [
          texts.baseValueRequired,
          texts.baseValueInvalid,
        ]),
      lateWorkPercent:
        visibility.isLateWorkPercentFieldVisible &&
        allowLateWork &&
        checkNumber(values.lateWorkPercent, PERCENT_BOUNDS, [
          texts.lateWorkPercentRequired,
          texts.lateWorkPercentInvalid,
        ]),
      lateWorkCustomDate:
        visibility.isLateWorkCustomDateFieldVisible &&
        hasCustomDate &&
        (lateWorkCustomDate
          ? !isValidTypedCustomDate(toTypedCustomDate(lateWorkCustomDate), new Date()) &&
            (texts.customDateInvalid ?? '')
          : (texts.customDateRequired ?? '')),
    };
    const errors: FieldErrors<AssignmentSettingsValues> = {};
    for (const [name, message] of Object.entries(messages)) {
      if (typeof message === 'string') {
        errors[name as keyof AssignmentSettingsValues] = { type: 'validate', message };
      }
    }
    return Object.keys(errors).length > 0 ? { values: {}, errors } : { values, errors: {} };
  };
}

/** False for a number within the bounds, else what is wrong with the text. */
function checkNumber(
  text: string,
  [least, most]: readonly [number, number],
  [required = '', invalid = '']: (string | undefined)[],
): string | false {
  const number = parseSettingsNumber(text);
  if (number === null) return required;
  return (number < least || number > most) && invalid;
}
