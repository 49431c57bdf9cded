import { joinClasses } from '../place/themes.ts';
import type { CueListClasses } from './CueList.tsx';

import css from './SearchableTranscriptPanel.module.css';

interface LayoutChoice {
  showTranscriptAsRunningText?: boolean;
  enableTranscriptWithOutTimestamp?: boolean;
}

interface TranscriptLook {
  classes: CueListClasses;
  currentClass: string;
  hasTimes: boolean;
}

const looks = new Map<string, TranscriptLook>();

/** Cues as rows with or without their times, or as one running text. The same choice gives the same record. */
export function findTranscriptLook(
  { showTranscriptAsRunningText: isRunning, enableTranscriptWithOutTimestamp: isTimeless }: LayoutChoice,
  { isPhone, isIOS }: { isPhone: boolean; isIOS: boolean },
): TranscriptLook {
  const key = [isRunning, isTimeless, isPhone, isIOS].map(Boolean).join();
  const known = looks.get(key);
  if (known) return known;

  const mobile = isPhone && 'isMobile';
  const look: TranscriptLook = {
    hasTimes: !isRunning && !isTimeless,
    currentClass:
      isRunning || isTimeless
        ? css.newTranscriptItemTextCurrentWithoutTimestamp!
        : css.newTranscriptItemTextCurrent!,
    classes: {
      list: isRunning ? css.transcriptListWrapperRunningWords! : css.transcriptListWrapper!,
      row: joinClasses(
        isRunning && css.newTranscriptItemRunningWords,
        !isRunning && (isTimeless ? css.newTranscriptItemTextWithoutTimestamp : css.transcriptItem),
        !isRunning && css.newTranscriptItem,
        mobile,
      ),
      time: joinClasses(css.newTranscriptItemTime, isIOS && 'isIOS'),
      text: joinClasses(
        isRunning ? css.newTranscriptItemTextRunningWords : css.newTranscriptItemText,
        mobile,
      ),
    },
  };
  looks.set(key, look);
  return look;
}
