import Avatar from '@mui/material/Avatar';
import { makeStyles } from 'tss-react/mui';

import { MathMarkdownText } from '../../foundation/formulas/MathMarkdownText.tsx';
import { tokens } from '../../foundation/styles/tokens.ts';
import { useText } from '../texts/index.ts';

interface DifficultQuestionProps {
  difficultQuestion?: {
    question_type?: string;
    question_stem?: string;
    options?: readonly {
      id: string;
      feedback?: string;
      is_most_common_incorrect_response?: boolean;
      correct_choice?: string;
    }[];
  };
  metaData?: {
    user?: { avatarSrc?: string; name?: string };
    topics?: readonly string[];
    totalQuestions?: number;
    totalGradedQuestions?: number;
  };
}

const useStyles = makeStyles({ name: 'DifficultQuestion' })({
  root: {
    display: 'grid',
    gap: 12,
    padding: 16,
    borderRadius: 16,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
    overflowWrap: 'anywhere',
  },
  header: { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: 8, fontSize: tokens.fontSize14 },
  name: { fontWeight: tokens.fontWeight600 },
  small: { margin: 0, color: tokens.greyColor, fontSize: tokens.fontSize12 },
  stem: { margin: 0, fontSize: tokens.fontSize16, fontWeight: tokens.fontWeight500, lineHeight: 1.5 },
  options: { display: 'grid', gap: 8, margin: 0, padding: 0, listStyle: 'none' },
  option: {
    display: 'flex',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    gap: 8,
    padding: '8px 12px',
    borderRadius: 8,
    background: tokens.quaternary,
  },
  wrong: { background: tokens.accentLightRed, color: tokens.accentRed },
  caption: { fontSize: tokens.fontSize12, fontWeight: tokens.fontWeight600 },
});

/** A question that is hard for a class, with the answer that most took for the right one. */
export function DifficultQuestion({ difficultQuestion = {}, metaData = {} }: DifficultQuestionProps) {
  const { classes, cx } = useStyles();
  const say = useText();
  const { user, topics, totalQuestions, totalGradedQuestions } = metaData;
  const { question_type: type, question_stem: stem, options = [] } = difficultQuestion;
  return (
    <article className={classes.root}>
      {user && topics && (
        <div className={classes.header}>
          <Avatar src={user.avatarSrc} alt="">
            {user.name?.charAt(0) || '?'}
          </Avatar>
          <span className={classes.name}>{user.name}</span>
          {topics.length > 0 && <span>{say('from', { topics: topics.join(', ') })}</span>}
        </div>
      )}
      {Boolean(totalQuestions && totalGradedQuestions) && (
        <p className={classes.small}>
          {say('gradedQuestion', { number: totalGradedQuestions, total: totalQuestions })}
        </p>
      )}
      <MathMarkdownText variant="inherit" className={classes.stem} text={stem} />
      {type === 'multiple_choice' && (
        <ul className={classes.options}>
          {options.map((option) => {
            const isWrong = option.is_most_common_incorrect_response === true;
            return (
              <li key={option.id} className={cx(classes.option, isWrong && classes.wrong)}>
                <MathMarkdownText component="span" variant="inherit" text={option.feedback} />
                {isWrong && <span className={classes.caption}>{say('mostCommonWrong')}</span>}
                {option.correct_choice === 'Yes' && (
                  <span className={classes.caption}>{say('correctAnswer')}</span>
                )}
              </li>
            );
          })}
        </ul>
      )}
    </article>
  );
}
