import { eventBus } from '@velmora/framework/bus';
import { reaction } from 'mobx';
import { useEffect } from 'react';

import { studyPages } from '../notes/studyPages.ts';
import { framePages } from './framePages.ts';
import { StudyTools } from './StudyTools.tsx';

export function FrameStudyTools() {
  useEffect(
    () =>
      reaction(
        () => studyPages.active && studyPages.selection,
        (selection) => {
          if (!selection) return;
          studyPages.offer(undefined);
          // It may be gone by the time when the page's notes are there.
          const isSelected = studyPages.active?.page.document.getSelection()?.isCollapsed === false;
          if (isSelected) eventBus.publish('user-finished-selection', selection);
        },
        { fireImmediately: true },
      ),
    [],
  );
  return <StudyTools pages={framePages} />;
}
