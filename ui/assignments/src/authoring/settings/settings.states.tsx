import type { ComponentStates } from '@velmora/framework/components';
import { dateTimeUtils } from '@velmora/framework/dates';

import { PageTexts } from '../../foundation/texts/PageTexts.tsx';
import { AssignmentSettingsForm } from './AssignmentSettingsForm.tsx';
import type { AssignmentSettingsConfig } from './settingsConfig.ts';
import { listSettingsOptions } from './settingsOptions.ts';
import type { AssignmentSettingsValues } from './settingsValues.ts';
import { useSettingsTexts } from './texts/index.ts';

const WEIGHTED = { gradebookDisplayMode: 'EQUAL_WEIGHTING', equalWeightingBaseValue: '' };
const PAST = { lateWorkDeadlineType: 'CUSTOM', lateWorkCustomDate: '2020-03-09', allowLateWork: true };

export const componentStates: ComponentStates = {
  component: 'AssignmentSettingsForm',
  states: {
    'a new class': () => <Form />,
    'what is missing': () => <Form values={{ ...WEIGHTED, ...PAST }} />,
    'nothing to change': () => <Form config={{ disableAllFields: true }} />,
    'the information on grades': () => <Form hasInfo />,
  },
};

interface FormProps {
  values?: Partial<AssignmentSettingsValues>;
  config?: Partial<AssignmentSettingsConfig>;
  hasInfo?: boolean;
}

function Form({ values, config, hasInfo }: FormProps) {
  const texts = useSettingsTexts();
  return (
    <PageTexts>
      <AssignmentSettingsForm
        initialValues={{ courseTimeZone: 'Europe/Berlin', ...values }}
        textInfo={texts}
        config={config}
        showInfoModal={hasInfo}
        timeZoneOptions={dateTimeUtils.buildTimeZoneOptions()}
        {...listSettingsOptions(texts)}
        callback={{ onGradebookInfoClose: () => {} }}
      />
    </PageTexts>
  );
}
