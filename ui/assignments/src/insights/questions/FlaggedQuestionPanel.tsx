import Badge from '@mui/material/Badge';
import type { MouseEvent, ReactNode } from 'react';
import { makeStyles } from 'tss-react/mui';

import { PillButton } from '../../foundation/blocks/PillButton.tsx';
import { MathMarkdownText } from '../../foundation/formulas/MathMarkdownText.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import type { AnswerLook } from '../../foundation/questions/answerLooks.table.ts';
import { LetteredAnswer } from '../../foundation/questions/LetteredAnswer.tsx';
import { tokens } from '../../foundation/styles/tokens.ts';
import { OverviewTemplate } from '../../foundation/table/titleCells.tsx';
import { ReportQuestionModal, type ReportTexts, type SendReport } from './ReportQuestionModal.tsx';
import type { ReportReason, ReviewData } from './reports.ts';

/** An answer as the service of classes tells it. */
export interface QuestionOption {
  id: string;
  distractor?: string;
  /** "Yes" for the right one. */
  correct_choice?: string;
  is_most_common_incorrect_response?: boolean;
}

export interface FlaggedQuestionPanelProps {
  /** A single question, in spite of the name. */
  questions?: {
    chapterTitle?: string;
    question_stem: string;
    questionNumber?: string;
    isFlagged?: boolean;
    options: readonly QuestionOption[];
  };
  textInfo: ReportTexts &
    Partial<Record<'flaggedQuestionLabel' | 'reviewItLabel' | 'correctAnswer' | 'incorrectAnswer', string>>;
  onReviewItClick?: (event: MouseEvent) => void;
  /** Whether the report dialog is shown. */
  open?: boolean;
  onClose?: () => void;
  onInaccurateClick?: SendReport;
  difficultTopicReviewData?: ReviewData;
  reportQuestionReasons?: readonly ReportReason[];
  reviewCount?: number;
  components?: { viewQuestions?: ReactNode };
}

const useStyles = makeStyles({ name: 'FlaggedQuestionPanel' })({
  panel: {
    display: 'flex',
    flexDirection: 'column',
    gap: 16,
    padding: 16,
    borderRadius: 16,
    background: tokens.cardBgColor,
    overflowWrap: 'anywhere',
  },
  header: { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  title: { flex: '1 1 12rem', fontSize: tokens.fontSize20, fontWeight: tokens.fontWeight500 },
  flag: {
    display: 'flex',
    alignItems: 'center',
    gap: 4,
    color: tokens.greyColor,
    fontSize: tokens.fontSize12,
  },
  badge: { '& .MuiBadge-badge': { background: tokens.badgeBgColor, color: tokens.whiteFont } },
  stem: { display: 'flex', gap: 8 },
  number: { flexShrink: 0 },
  options: { display: 'grid', gap: 8, margin: 0, padding: 0 },
});

/** A question that many got wrong, with the answer that misled them. */
export function FlaggedQuestionPanel(props: FlaggedQuestionPanelProps) {
  const { questions: question, textInfo, reviewCount = 0, components } = props;
  const { classes } = useStyles();
  if (!question) return null;
  const captions = { correct: textInfo.correctAnswer, wrong: textInfo.incorrectAnswer, plain: undefined };
  const marks = { correct: 'PositiveIcon', wrong: 'NegativeIcon', plain: undefined };
  return (
    <>
      <section className={classes.panel}>
        <div className={classes.header}>
          <MathMarkdownText
            component="h3"
            variant="inherit"
            className={classes.title}
            text={question.chapterTitle}
          />
          {question.isFlagged && (
            <span className={classes.flag}>
              <LibraryIcon name="FlagIcon" size={16} />
              {textInfo.flaggedQuestionLabel}
            </span>
          )}
          {textInfo.reviewItLabel && (
            <Badge badgeContent={reviewCount} className={classes.badge}>
              <PillButton onClick={props.onReviewItClick}>{textInfo.reviewItLabel}</PillButton>
            </Badge>
          )}
        </div>
        {question.question_stem && (
          <div className={classes.stem}>
            {question.questionNumber && <span className={classes.number}>{question.questionNumber}:</span>}
            <OverviewTemplate name={question.question_stem} subtitle="" />
          </div>
        )}
        <ol className={classes.options}>
          {question.options.map((option, position) => {
            const look = lookOf(option);
            return (
              <LetteredAnswer
                key={option.id}
                component="li"
                position={position}
                label={option.distractor}
                look={look}
                caption={captions[look]}
                mark={marks[look] && <LibraryIcon name={marks[look]} />}
              />
            );
          })}
        </ol>
        {components?.viewQuestions}
      </section>
      <ReportQuestionModal
        open={props.open ?? false}
        onClose={props.onClose ?? (() => {})}
        onInaccurateClick={props.onInaccurateClick ?? (() => {})}
        reportQuestionReasons={props.reportQuestionReasons ?? []}
        textInfo={textInfo}
        reviewData={props.difficultTopicReviewData}
      />
    </>
  );
}

function lookOf(option: QuestionOption): AnswerLook {
  if (option.correct_choice === 'Yes') return 'correct';
  return option.is_most_common_incorrect_response === true ? 'wrong' : 'plain';
}
