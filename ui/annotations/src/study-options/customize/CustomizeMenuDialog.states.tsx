import type { ComponentStates } from '@velmora/framework/components';
import { useState } from 'react';

import { findTool, getDefaultUserPreference } from '../selector/toolChoice.ts';
import { findThemeProps } from '../theme/themeStyle.ts';
import { CustomizeMenuDialog } from './CustomizeMenuDialog.tsx';

function Sample({ masterTheme, theme }: { masterTheme: string; theme: string }) {
  const [switches, setSwitches] = useState({ ...getDefaultUserPreference(), isCopyEnabled: false });
  return (
    <CustomizeMenuDialog
      {...switches}
      showHighlights
      showTutor
      showFlashcard
      showCopy
      showAudio
      showSearch
      showTranslate
      themeProps={findThemeProps(masterTheme, theme)}
      closeCustomMenu={() => undefined}
      onCustomMenuChange={({ type }, key) => {
        const { userSwitch } = findTool(key)!;
        if (type === 'change') setSwitches({ ...switches, [userSwitch]: !switches[userSwitch] });
      }}
    />
  );
}

export const componentStates: ComponentStates = {
  component: 'CustomizeMenuDialog',
  states: {
    standard: () => <Sample masterTheme="standard" theme="default" />,
    plus: () => <Sample masterTheme="plus" theme="default" />,
    'plus, sepia': () => <Sample masterTheme="plus" theme="sepia" />,
    'plus, dark': () => <Sample masterTheme="plus" theme="dark" />,
  },
};
