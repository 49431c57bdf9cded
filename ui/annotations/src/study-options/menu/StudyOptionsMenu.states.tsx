import type { ComponentStates } from '@velmora/framework/components';

import type { Theme } from '../../library/index.ts';
import { findThemeProps } from '../theme/themeStyle.ts';
import { StudyOptionsMenu } from './StudyOptionsMenu.tsx';
import type { StudyOptionsMenuProps } from './studyOptionsMenuProps.ts';

import '../selector/contentSelector.css';

const ignore = () => undefined;

const ALL: Omit<StudyOptionsMenuProps, 'annotation' | 'themeProps'> = {
  showHighlights: true,
  showNote: true,
  showFlashcard: true,
  showSearch: true,
  showShare: true,
  showCopy: true,
  showCustomizeMenu: true,
  onTypeChange: ignore,
  onAdd: ignore,
  onCardOpen: ignore,
  onTutor: ignore,
  onStartAudio: ignore,
  onSearch: ignore,
  onCopyClick: ignore,
  onDelete: ignore,
  onShare: ignore,
  handleCustomMenu: ignore,
};

const NOTE = {
  id: 'n1',
  char: 'Q',
  color: '#01cbb7',
  annotationType: 'Highlight',
  highlight: { noteText: 'Ask on Monday' },
};

function Sheet(props: Partial<StudyOptionsMenuProps>) {
  return (
    <div style={{ display: 'flex', flexWrap: 'wrap', gap: 24 }}>
      {(['standard', 'plus'] as const).flatMap((masterTheme) =>
        (['default', 'sepia', 'dark'] as Theme[]).map((theme) => (
          <div key={masterTheme + theme} className="contentSelectorWrapper">
            <StudyOptionsMenu
              {...ALL}
              annotation={{}}
              {...props}
              themeProps={findThemeProps(masterTheme, theme)}
            />
          </div>
        )),
      )}
    </div>
  );
}

export const componentStates: ComponentStates = {
  component: 'StudyOptionsMenu',
  states: {
    'for a selection': () => <Sheet />,
    'for a note': () => <Sheet annotation={NOTE} />,
    'for an instructor’s note': () => (
      <Sheet annotation={{ ...NOTE, shareable: true, char: 'I' }} isToggled />
    ),
    'with every tool': () => (
      <Sheet showTutor showAudio showDictionary showTranslate showNewTutorBadge disableTranslate />
    ),
    'on a full page': () => (
      <Sheet annotationsLimit={100} getAnnotationsCount={() => ({ notesCount: 100, flashcardsCount: 0 })} />
    ),
  },
};
