import { useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { CardShell } from '../../foundation/blocks/CardShell.tsx';
import { DropdownMenu } from '../../foundation/blocks/DropdownMenu.tsx';
import { MathMarkdownText } from '../../foundation/formulas/MathMarkdownText.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { LetteredAnswer } from '../../foundation/questions/LetteredAnswer.tsx';
import { tokens } from '../../foundation/styles/tokens.ts';
import { useLibraryText } from '../../foundation/texts/LibraryTexts.tsx';
import { getSyllabusStyles } from '../../foundation/utilities/hosts.ts';
import { FeedbackTagMenu } from './FeedbackTag.tsx';
import {
  type FeedbackSection,
  type FooterDialog,
  type FooterLink,
  type McqOption,
  type QuestionMenuItem,
  readSelectedIds,
  type SelectedOption,
  toComparedId,
} from './mcqRecords.ts';
import { QuestionFooter } from './QuestionFooter.tsx';

export interface McqReviewCardProps {
  /** "dalvo" has a style sheet of its own. */
  parentApp: string;
  question: string;
  options: readonly McqOption[];
  selectedOptions?: readonly SelectedOption[];
  questionNumber?: string;
  chapterTitle?: string;
  attempts?: number;
  isShowAttempt?: boolean;
  /** Adds what a student does with an answered question: its state, and a menu. */
  fromStudent?: boolean;
  /** The tag's text. */
  status?: string;
  onStatusChange?: (id: string) => void;
  assignmentName?: string;
  sections?: readonly FeedbackSection[];
  footer?: string;
  footerDialogDetails?: FooterDialog;
  footerCTALinks?: readonly FooterLink[];
  threeDotMenuItems?: readonly QuestionMenuItem[];
  questionDetails?: { questionId?: string };
}

const small = { color: tokens.greyColor, fontSize: tokens.fontSize12 };

const useStyles = makeStyles({ name: 'McqReviewCard' })({
  card: { borderRadius: 16 },
  heading: { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginBottom: 8, ...small },
  tags: { display: 'flex', alignItems: 'center', marginInlineStart: 'auto' },
  stem: {
    display: 'flex',
    gap: 8,
    fontSize: tokens.fontSize20,
    fontWeight: tokens.fontWeight500,
    lineHeight: 1.4,
    '& h3': { flex: 1, minWidth: 0, font: 'inherit' },
  },
  facts: { display: 'flex', justifyContent: 'space-between', gap: 8, marginTop: 4, ...small },
  options: { display: 'grid', gap: 8, margin: '20px 0 0', padding: 0 },
  menuItem: { display: 'flex', alignItems: 'center', gap: 8, padding: '8px 16px' },
});

type Classes = Partial<ReturnType<typeof useStyles>['classes']>;

/** A question as it was answered, with the right answer and a wrong choice marked. */
export function McqReviewCard(props: McqReviewCardProps) {
  const { question, options, selectedOptions = [], questionNumber = '', chapterTitle = '' } = props;
  const { classes: own } = useStyles();
  const classes = getSyllabusStyles<Classes>(props.parentApp, { dalvo: () => own }, () => ({}));
  const say = useLibraryText();
  if (!question || !Array.isArray(options)) return null;
  const selected = readSelectedIds(selectedOptions);
  const attempts = !props.fromStudent && props.isShowAttempt && (
    <span>
      {props.attempts ?? 0} {say('mcqComponent.attempts')}
    </span>
  );
  return (
    <CardShell className={classes.card}>
      {props.fromStudent && <ReviewLine {...props} classes={classes} />}
      <div className={classes.stem}>
        {questionNumber && <span>{questionNumber}:</span>}
        <MathMarkdownText component="h3" variant="inherit" text={question} />
      </div>
      {(chapterTitle || attempts) && (
        <div className={classes.facts}>
          <span>{chapterTitle}</span>
          {attempts}
        </div>
      )}
      <ol className={classes.options}>
        {props.options.map(({ id, value, label, correct }, position) => {
          const isWrong = !correct && id !== undefined && selected.has(toComparedId(id));
          return (
            <LetteredAnswer
              key={id ?? value}
              component="li"
              position={position}
              label={label}
              look={correct ? 'correct' : isWrong ? 'wrong' : 'plain'}
              caption={correct && say('mcqComponent.correctAnswer')}
            />
          );
        })}
      </ol>
      <QuestionFooter
        question={question}
        questionId={props.questionDetails?.questionId}
        footer={props.footer ?? ''}
        dialog={props.footerDialogDetails}
        links={props.footerCTALinks ?? []}
      />
    </CardShell>
  );
}

/** The assignment that asked, and what the student makes of the question. */
function ReviewLine(props: McqReviewCardProps & { classes: Classes }) {
  const { question, status = 'needsreview', sections = [], threeDotMenuItems = [], classes } = props;
  const say = useLibraryText();
  const [tag, setTag] = useState({ status, text: status });
  // The host's word counts once it changes.
  if (tag.status !== status) setTag({ status, text: status });
  return (
    <div className={classes.heading}>
      {props.assignmentName}
      <span className={classes.tags}>
        <FeedbackTagMenu
          selectedTag={tag.text}
          sections={sections}
          onSelect={({ id, label }) => {
            setTag({ status, text: label });
            props.onStatusChange?.(id);
          }}
        />
        {threeDotMenuItems.length > 0 && (
          <DropdownMenu
            items={threeDotMenuItems.map((item) => ({ ...item, onClick: () => item.callback?.(question) }))}
            triggerAriaLabel={say('moreInformation')}
            triggerContent={<LibraryIcon name="ThreeDotMenuIcon" size={16} />}
            renderItem={({ iconName, label }) => (
              <span className={classes.menuItem}>
                <LibraryIcon name={iconName} size={20} />
                {label}
              </span>
            )}
            usePortal
          />
        )}
      </span>
    </div>
  );
}
