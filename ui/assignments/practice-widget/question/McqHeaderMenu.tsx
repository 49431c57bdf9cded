import { MoreVerticalIcon } from '../pieces/icons.tsx';
import { PopupMenu } from '../pieces/PopupMenu.tsx';
import { useMessage } from '../pieces/WidgetContext.tsx';
import type { HeaderMenuProps } from '../widgetContract.ts';

const ENTRIES = [
  { action: 'onAskAI', message: 'mcqWidget.askAIStudyTool' },
  { action: 'onUnlockHelp', message: 'mcqWidget.unlockHelp' },
  { action: 'onReportQuestion', message: 'mcqWidget.reportQuestion' },
] as const;

/** What else can be done with a question. */
export function McqHeaderMenu({
  questionLabelId,
  ...actions
}: HeaderMenuProps & { questionLabelId: string }) {
  const say = useMessage();
  const entries = ENTRIES.flatMap(({ action, message }) => {
    const onSelect = actions[action];
    return onSelect ? [{ key: action, content: say(message), onSelect }] : [];
  });
  if (entries.length === 0) return null;
  return (
    <PopupMenu
      label={say('mcqWidget.openQuestionMenu')}
      describedBy={questionLabelId}
      className="mcq-menu-button"
      entries={entries}
    >
      <MoreVerticalIcon color="currentColor" />
    </PopupMenu>
  );
}
