import { makeStyles } from 'tss-react/mui';

import { MathMarkdownText } from '../../foundation/formulas/MathMarkdownText.tsx';
import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { commonStyleHelpers } from '../../foundation/styles/commonStyleHelpers.ts';
import { tokens } from '../../foundation/styles/tokens.ts';
import { useLibraryText } from '../../foundation/texts/LibraryTexts.tsx';
import { normalizeStatus } from '../../foundation/utilities/texts.ts';
import { CollapsibleCard } from './CollapsibleCard.tsx';
import {
  buildTopicKey,
  chapterOf,
  nameOf,
  type ReviewSection,
  type TopicSelection,
  toSelection,
} from './reviewRecords.ts';
import { colorsOfStatus, TopicStatusChip } from './TopicStatusChip.tsx';

interface LeftAccordionListProps {
  data?: readonly ReviewSection[];
  selected: TopicSelection;
  onSelect?: (selection: TopicSelection) => void;
}

const useStyles = makeStyles({ name: 'LeftAccordionList' })({
  root: { display: 'grid', gap: 8 },
  card: {
    padding: 12,
    border: `1px solid ${tokens.cardBorderColor}`,
    borderRadius: 12,
    background: tokens.cardBgColor,
    boxShadow: '0 1px 1px rgba(0, 0, 0, 0.06)',
    color: tokens.color_text_primary,
  },
  list: { display: 'grid', gap: 4, margin: 0, padding: 0, listStyle: 'none' },
  topic: {
    ...commonStyleHelpers().buttonReset,
    display: 'flex',
    alignItems: 'center',
    gap: 8,
    padding: '8px 12px',
    borderRadius: 8,
    fontSize: tokens.fontSize14,
    lineHeight: 1.5,
    '&:hover': { background: tokens.purpleHoverBgColor },
    '&[aria-current="true"]': { background: tokens.lightThemeBgColor2, fontWeight: tokens.fontWeight600 },
  },
  texts: { flex: 1, minWidth: 0, overflowWrap: 'anywhere' },
  chapter: { display: 'block', color: tokens.greyColor, fontSize: tokens.fontSize12, fontWeight: 400 },
  nothing: { margin: 0, color: tokens.greyColor, fontSize: tokens.fontSize14 },
});

/** Topics by their state, to choose one from. */
export function LeftAccordionList({ data = [], selected, onSelect }: LeftAccordionListProps) {
  const { classes } = useStyles();
  const say = useLibraryText();
  const selectedKey = buildTopicKey(selected);
  return (
    <div className={classes.root}>
      {data.map((section) => {
        const { id, label, topics = [] } = section;
        const isCurrent = topics.some((topic) => buildTopicKey(toSelection(section, topic)) === selectedKey);
        return (
          <CollapsibleCard
            key={id}
            className={classes.card}
            caretColor={tokens.amethyst}
            defaultExpanded={isCurrent}
            title={
              <TopicStatusChip
                name={label}
                count={topics.length}
                colorMap={{ [label.toLowerCase()]: colorsOfStatus(normalizeStatus(id)) }}
              />
            }
          >
            {topics.length === 0 ? (
              <p className={classes.nothing}>{say('leftAccordionList.noTopicsAtThisTime')}</p>
            ) : (
              <ul className={classes.list}>
                {topics.map((topic) => {
                  const selection = toSelection(section, topic);
                  const key = buildTopicKey(selection);
                  return (
                    <li key={key}>
                      <button
                        type="button"
                        className={classes.topic}
                        aria-current={key === selectedKey}
                        onClick={() => onSelect?.(selection)}
                      >
                        <span className={classes.texts}>
                          <MathMarkdownText component="span" variant="inherit" text={nameOf(topic)} />
                          {chapterOf(topic) && <span className={classes.chapter}>{chapterOf(topic)}</span>}
                        </span>
                        {key === selectedKey && <LibraryIcon name="TickIcon" size={16} />}
                      </button>
                    </li>
                  );
                })}
              </ul>
            )}
          </CollapsibleCard>
        );
      })}
    </div>
  );
}
