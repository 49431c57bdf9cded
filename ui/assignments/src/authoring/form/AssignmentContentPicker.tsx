import IconButton from '@mui/material/IconButton';
import type { Ref } from 'react';

import type { TocNode } from '../../foundation/contents/tocNode.ts';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { ChapterContentTree } from '../contents/ChapterContentTree.tsx';
import type { SelectionList } from '../contents/selection.ts';
import { useChapterContent } from '../contents/treeContext.tsx';
import { useCounted } from '../contents/useCounted.ts';
import type { ContentPickerSummary } from './contentSummary.ts';
import { type FormAction, FormActions } from './FormActions.tsx';
import { hostedPicker, usePickerStyles } from './formStyles.ts';
import { SectionChips } from './SectionChips.tsx';

interface AssignmentContentPickerProps {
  ref?: Ref<HTMLElement>;
  selectedChapters?: SelectionList;
  onNodeToggle: (node: TocNode) => void;
  summary?: ContentPickerSummary;
  /** Why the selection can't be taken. */
  problem?: string;
  actions?: readonly FormAction<[]>[];
  onBack: () => void;
}

/** Where the content of one assignment is chosen. */
export const AssignmentContentPicker = hostedPicker((props: AssignmentContentPickerProps) => {
  const { selectedChapters, onNodeToggle, summary = {}, problem, actions = [], onBack } = props;
  const { textInfo } = useChapterContent();
  const { classes, cx } = usePickerStyles();
  const counted = useCounted();
  const { chaptersWithSelection = 0, sections = 0, questions = 0, showSectionsSummary = false } = summary;
  const badges = [
    counted(chaptersWithSelection, textInfo.chaptersLabel, textInfo.oneChapterLabel),
    ...(showSectionsSummary ? [counted(sections, textInfo.sectionLabel, textInfo.oneSectionLabel)] : []),
    counted(questions, textInfo.questionsLabel, textInfo.oneQuestionLabel),
  ];
  return (
    <section ref={props.ref} tabIndex={-1} className={classes.pane}>
      <header className={classes.header}>
        <IconButton type="button" className={classes.back} aria-label={textInfo.backLabel} onClick={onBack}>
          <LibraryIcon name="BackIcon" size={20} />
        </IconButton>
        <h2 className={classes.title}>{textInfo.contentHeaderTitle}</h2>
      </header>
      {/* Its place is kept, so that the first tick doesn't push the rows down. */}
      <div className={classes.chosen}>
        <SectionChips label={textInfo.sectionsLabel} sections={summary.sectionNumbers} />
      </div>
      <ChapterContentTree selectedNodes={selectedChapters} onToggleNode={onNodeToggle} />
      <output className={classes.badges}>
        {badges.map((text, position) => (
          <span key={position} className={classes.badge}>
            {text}
          </span>
        ))}
        {problem && <span className={cx(classes.nameError, classes.problem)}>{problem}</span>}
      </output>
      <FormActions<[]> actions={actions} getValues={() => []} />
    </section>
  );
});
