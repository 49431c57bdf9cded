import { type CSSProperties, type KeyboardEvent, useId } from 'react';

import type { StylesOf } from '../plan/stylesOf.ts';
import { useText } from '../plan/texts/index.ts';
import type { ChapterOption, ExamRecord } from '../services/examRecord.ts';

import css from './exams.module.css';

export type ChapterListStyles = StylesOf<'list' | 'listItem' | 'item' | 'label'>;

interface ExamChaptersProps {
  chapters: readonly ChapterOption[];
  chosen: ExamRecord['chapters'];
  onChange: (chosen: ExamRecord['chapters']) => void;
  explain?: CSSProperties;
  styles?: ChapterListStyles;
}

/** Which chapters an exam covers, in the order in which they were ticked. */
export function ExamChapters({ chapters, chosen, onChange, explain, styles }: ExamChaptersProps) {
  const say = useText();
  const labelId = useId();
  const isChosen = ({ number }: ChapterOption) => chosen.some((one) => one.number === number);
  const toggle = (chapter: ChapterOption) =>
    onChange(
      isChosen(chapter)
        ? chosen.filter(({ number }) => number !== chapter.number)
        : [...chosen.filter(({ number }) => number), chapter],
    );
  return (
    <>
      <p id={labelId} className={css.explain} style={explain}>
        {say('Please-select-the-chapters-covered-in-this-exam')}
      </p>
      <ChapterMultiSelect {...{ chapters, isChosen, toggle, labelId, styles }} />
    </>
  );
}

interface ChapterMultiSelectProps {
  chapters: readonly ChapterOption[];
  isChosen: (chapter: ChapterOption) => boolean;
  toggle: (chapter: ChapterOption) => void;
  labelId: string;
  styles?: ChapterListStyles;
}

function ChapterMultiSelect({ chapters, isChosen, toggle, labelId, styles = {} }: ChapterMultiSelectProps) {
  const toggleByEnter = (event: KeyboardEvent, chapter: ChapterOption) => {
    if (event.code !== 'Enter') return;
    event.preventDefault();
    toggle(chapter);
  };
  return (
    // A fieldset can't scroll inside a column.
    // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
    <div role="group" aria-labelledby={labelId} className={css.chapters} style={styles.list}>
      <ul id="chapter-options-list">
        {chapters.map((chapter) => (
          <li key={chapter.id} style={styles.listItem}>
            <label style={styles.label}>
              <input
                type="checkbox"
                checked={isChosen(chapter)}
                style={styles.item}
                onChange={() => toggle(chapter)}
                onKeyDown={(event) => toggleByEnter(event, chapter)}
              />
              {chapter.title}
            </label>
          </li>
        ))}
      </ul>
    </div>
  );
}
