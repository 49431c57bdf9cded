import Popover from '@mui/material/Popover';
import useMediaQuery from '@mui/material/useMediaQuery';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { DashboardCard } from '../../foundation/cards/DashboardCard.tsx';
import { tokens } from '../../foundation/styles/tokens.ts';
import { withLibraryTexts } from '../../foundation/texts/LibraryTexts.tsx';
import { useText } from '../texts/index.ts';
import { LeftAccordionList } from './LeftAccordionList.tsx';
import {
  buildTopicKey,
  findFirstSelection,
  findNextSelection,
  findTopic,
  type ReviewSection,
  type TopicSelection,
} from './reviewRecords.ts';
import { TopicQuestions, type TopicQuestionsProps } from './TopicQuestions.tsx';

interface ReviewComponentProps extends Omit<TopicQuestionsProps, 'topic' | 'selection' | 'data'> {
  headerTitle?: string;
  data?: readonly ReviewSection[];
  /** Told of the topic that is shown, whoever chose it. */
  onSelect?: (selection: TopicSelection) => void;
  /** In place of the topic's questions. */
  rightContent?: ReactNode;
}

const useStyles = makeStyles({ name: 'ReviewComponent' })({
  card: { background: 'light-dark(#EFEEF7, #262438)' },
  content: {
    display: 'flex',
    flexDirection: 'column',
    gap: 16,
    [tokens['mlg-min']]: { flexDirection: 'row' },
  },
  left: { flex: '0 0 280px', minWidth: 0 },
  right: { flex: 1, minWidth: 0, outline: 'none' },
  menu: {
    minWidth: 'min(342px, calc(100vw - 32px))',
    maxHeight: 500,
    padding: 8,
    borderRadius: 12,
    scrollbarWidth: 'thin',
  },
});

/** A student's questions by topic, and the topics by how sure the student is of them. */
export const ReviewComponent = withLibraryTexts(ReviewView);

interface Choice {
  selection: TopicSelection;
  /** In its section, where another topic follows it. */
  position: number;
  /** The topic that it follows. */
  left?: TopicSelection;
}

function ReviewView({
  headerTitle = '',
  data = [],
  onSelect,
  rightContent,
  ...questions
}: ReviewComponentProps) {
  const { classes } = useStyles();
  const say = useText();
  const isWide = useMediaQuery(tokens['mlg-min-media'], { noSsr: true });
  const [anchor, setAnchor] = useState<Element | null>(null);
  const [choice, setChoice] = useState<Choice>(() => choose(findFirstSelection(data)));
  const { selection, position, left } = choice;
  const found = findTopic(data, selection);
  // A rating can have taken the topic to another section. One that was refused brings it back.
  const returned = left && findTopic(data, left) ? left : undefined;
  const next = returned ?? (found ? selection : findNextSelection(data, selection, position));
  const key = buildTopicKey(next);
  if (key !== buildTopicKey(selection))
    setChoice({ ...choose(next), left: returned ? undefined : selection });

  const report = useEffectEvent(() => onSelect?.(selection));
  useEffect(() => report(), [key]);

  const right = useRef<HTMLDivElement>(null);
  const isRated = useRef(false);
  useEffect(() => {
    // A question that was rated has left for another section: the keys go on with those that are here.
    if (isRated.current && document.activeElement === document.body) {
      right.current?.focus({ preventScroll: true });
    }
    isRated.current = false;
  }, [data]);

  function choose(chosen: TopicSelection): Choice {
    return { selection: chosen, position: findTopic(data, chosen)?.position ?? 0 };
  }
  const list = (
    <LeftAccordionList
      data={data}
      selected={selection}
      onSelect={(chosen) => {
        setChoice(choose(chosen));
        setAnchor(null);
      }}
    />
  );
  return (
    <DashboardCard
      title={headerTitle}
      classes={{ root: classes.card }}
      actions={
        isWide
          ? undefined
          : {
              right: [
                {
                  iconName: 'ThreeDotMenuIcon',
                  tooltip: say('topics'),
                  callback: (_action, event) => setAnchor(event?.currentTarget ?? null),
                },
              ],
            }
      }
    >
      <div className={classes.content}>
        {isWide ? (
          <div className={classes.left}>{list}</div>
        ) : (
          <Popover
            keepMounted
            open={anchor !== null}
            anchorEl={anchor}
            onClose={() => setAnchor(null)}
            anchorOrigin={{ vertical: 'bottom', horizontal: 'right' }}
            transformOrigin={{ vertical: 'top', horizontal: 'right' }}
            slotProps={{ paper: { className: classes.menu, role: 'dialog', 'aria-label': say('topics') } }}
          >
            {list}
          </Popover>
        )}
        <div ref={right} tabIndex={-1} className={classes.right}>
          {rightContent ?? (
            <TopicQuestions
              {...questions}
              data={data}
              topic={found?.topic}
              selection={selection}
              onQuestionStatusChange={(change) => {
                isRated.current = true;
                questions.onQuestionStatusChange?.(change);
              }}
            />
          )}
        </div>
      </div>
    </DashboardCard>
  );
}
