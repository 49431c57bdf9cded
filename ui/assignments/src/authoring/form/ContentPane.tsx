import type { Ref } from 'react';

import { toNodeId } from '../../foundation/contents/tocNode.ts';
import { toggleChapterSelection } from '../contents/selection.ts';
import { type ChapterContent, ChapterContentProvider } from '../contents/treeContext.tsx';
import { useRuleText } from '../texts/ruleTexts.ts';
import { AssignmentContentPicker } from './AssignmentContentPicker.tsx';
import type { ContentPickerSummary } from './contentSummary.ts';
import type { AssignmentFormTexts } from './formProps.ts';
import type { useAssignmentForm } from './useAssignmentForm.ts';

interface ContentPaneProps {
  ref: Ref<HTMLElement>;
  form: ReturnType<typeof useAssignmentForm>;
  content: ChapterContent & { textInfo: AssignmentFormTexts };
  summary: ContentPickerSummary;
  /** What was chosen when the picker opened. */
  snapshot: readonly string[];
  onClose: () => void;
}

/** The buttons below the contents stay in view. */
const TREE_HEIGHTS = { maxHeight: 'clamp(240px, 100vh - 26rem, 478px)' };

/** The form while its content is chosen. */
export function ContentPane({ ref, form, content, summary, snapshot, onClose }: ContentPaneProps) {
  const { chapters, chooseContent, generateTitle, trigger, contentError } = form;
  const { textInfo } = content;
  const sayRule = useRuleText();
  const isSame = form.isSameContent(chapters, snapshot);
  const cancel = () => {
    chooseContent(snapshot);
    onClose();
  };
  const confirm = async () => {
    if (!isSame && !(await trigger('chapters'))) return;
    onClose();
    if (!isSame) await generateTitle();
  };
  return (
    <ChapterContentProvider value={{ ...content, style: TREE_HEIGHTS }}>
      <AssignmentContentPicker
        ref={ref}
        selectedChapters={chapters}
        onNodeToggle={(node) => chooseContent(toggleChapterSelection(node, chapters).map(toNodeId))}
        summary={summary}
        problem={chapters.length > 0 ? sayRule(contentError) : undefined}
        onBack={cancel}
        actions={[
          { id: 'content-finish', text: textInfo.cancelLabel, variant: 'finish', callback: cancel },
          {
            id: 'content-save',
            text: textInfo.contentLinkLabel,
            variant: 'save',
            disabled: chapters.length === 0 || Boolean(contentError) || isSame,
            callback: () => void confirm(),
          },
        ]}
      />
    </ChapterContentProvider>
  );
}
