import { eventManager } from '@velmora/framework/bus';
import { autorun } from 'mobx';
import { useEffect } from 'react';

import { studyPages } from '../notes/studyPages.ts';
import { framePages } from './framePages.ts';
import { StudyTools } from './StudyTools.tsx';

export function FrameStudyTools() {
  useEffect(
    () =>
      autorun(() => {
        const { active, selection } = studyPages;
        if (!active || !selection) return;
        studyPages.offer(undefined);
        // It may be gone by the time when the page's notes are there.
        const isSelected = active.page.document.getSelection()?.isCollapsed === false;
        if (isSelected) eventManager.publish('user-finished-selection', selection);
      }),
    [],
  );
  return <StudyTools pages={framePages} />;
}
