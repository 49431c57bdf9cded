import { memo, useId } from 'react';

import { PillButton } from '../../foundation/blocks/PillButton.tsx';
import { CustomModal } from '../../foundation/cards/CustomModal.tsx';
import { AssignmentQuestionCard } from './AssignmentQuestionCard.tsx';
import { hostedQuestions, useQuestionStyles } from './questionStyles.ts';
import type { QuestionTopicsModalView } from './questionTopics.ts';

interface QuestionTopicsModalProps {
  open: boolean;
  view?: QuestionTopicsModalView | null;
  onClose: () => void;
  onDone: () => void;
  onTopicSelect: (pageId: string) => void;
}

/** The questions of an assignment, by the topics of its chapters. */
export const QuestionTopicsModal = memo(
  hostedQuestions((props: QuestionTopicsModalProps) => {
    const { open, view, onClose, onDone, onTopicSelect } = props;
    const { classes, cx } = useQuestionStyles();
    const titleId = useId();
    if (!open || !view) return null;
    const { selectedPageId, questions, textInfo } = view;
    const chips = [
      { label: view.dueDateLabel, value: view.dueDateFormatted ?? '' },
      { label: view.questionsTotalLabel, value: view.totalQuestions },
    ].filter(({ label }) => label);
    return (
      <CustomModal
        open
        onClose={onClose}
        closeLabel={textInfo.closeLabel}
        classes={classes}
        aria-labelledby={titleId}
      >
        <header>
          <h2 id={titleId} className={classes.title}>
            {view.title}
          </h2>
          <div className={classes.chips}>
            {chips.map(({ label, value }) => (
              <span key={label} className={classes.chip}>
                {label}
                <span className={classes.value}>{value}</span>
              </span>
            ))}
          </div>
        </header>
        <div className={classes.body}>
          <nav className={classes.nav} aria-label={textInfo.sectionsNavLabel}>
            {view.chapters.map(({ chapterId, chapterTitle, topics = [] }, position) => (
              <div key={chapterId ?? position} className={classes.chapter}>
                <h3 className={classes.chapterTitle}>{chapterTitle}</h3>
                <ul>
                  {topics.map(({ pageId, label, questionCount }) => (
                    <li key={pageId}>
                      <button
                        type="button"
                        className={cx(
                          classes.topic,
                          pageId === selectedPageId && classes.chosen,
                          questionCount === 0 && classes.noQuestions,
                        )}
                        aria-current={pageId === selectedPageId ? 'true' : undefined}
                        onClick={() => onTopicSelect(pageId)}
                      >
                        {label}
                      </button>
                    </li>
                  ))}
                </ul>
              </div>
            ))}
          </nav>
          <section key={selectedPageId} className={classes.panel} aria-label={textInfo.questionsPanelLabel}>
            {/* The arrow keys scroll what has the focus. */}
            <div
              className={classes.questions}
              // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
              tabIndex={0}
            >
              <p className={classes.caption}>{textInfo.questionsLabel}</p>
              {selectedPageId && questions.length > 0 ? (
                questions.map((question) => (
                  <AssignmentQuestionCard
                    key={question.questionId}
                    questionLabel={question.label}
                    questionStem={question.stem}
                    options={question.options}
                    defaultExpanded={question.defaultExpanded}
                  />
                ))
              ) : (
                <p className={classes.message}>
                  {selectedPageId ? textInfo.noQuestionsMessage : textInfo.noSectionSelectedMessage}
                </p>
              )}
            </div>
          </section>
        </div>
        <footer className={classes.footer}>
          <PillButton type="button" onClick={onDone}>
            {textInfo.doneLabel}
          </PillButton>
        </footer>
      </CustomModal>
    );
  }),
);
