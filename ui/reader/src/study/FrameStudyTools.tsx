import { eventManager } from '@velmora/framework/bus';
import { useEffect } from 'react';

import { studyPages } from '../notes/studyPages.ts';
import { framePages } from './framePages.ts';
import { StudyTools } from './StudyTools.tsx';

export function FrameStudyTools() {
  useEffect(() => {
    const { active, selection } = studyPages;
    // Words may have been selected before the tools were there.
    const isSelected = active?.page.document.getSelection()?.isCollapsed === false;
    if (selection && isSelected) eventManager.publish('user-finished-selection', selection);
  }, []);
  return <StudyTools pages={framePages} />;
}
