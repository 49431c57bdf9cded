import { framePages } from './framePages.ts';
import { StudyTools } from './StudyTools.tsx';

export function FrameStudyTools() {
  return <StudyTools pages={framePages} />;
}
