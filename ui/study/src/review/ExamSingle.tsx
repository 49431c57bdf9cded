import { Check, Trash2, X } from 'lucide-react';
import { useState } from 'react';

import { Input, InputContainer, TertiaryButton } from '../plan/controls.tsx';
import { getPickableDays, readDay, toPlainDay, writeDay } from '../plan/days.ts';
import { ExamDatePicker } from '../plan/ExamDatePicker.tsx';
import type { StylesOf } from '../plan/stylesOf.ts';
import { useText } from '../plan/texts/index.ts';
import type { ChapterOption } from '../services/examRecord.ts';
import type { ExamEntry } from '../syllabus/extraction.ts';
import { isSameNumber } from '../utilities/examChapters.ts';
import { ComboBox } from './ComboBox.tsx';
import { FieldItem } from './fields.tsx';

import css from './review.module.css';

export type ExamSingleStyles = StylesOf<
  | 'fieldItem'
  | 'singleContainer'
  | 'inputContainer'
  | 'input'
  | 'chapterItem'
  | 'item'
  | 'label'
  | 'tags'
  | 'tag'
  | 'deleteBtn'
  | 'combobox'
>;

interface ExamSingleProps {
  chapters: readonly ChapterOption[];
  examIndex: number;
  data: ExamEntry;
  /** Days on which there is an exam already. */
  examsDates: readonly Date[];
  updateData: (exam: ExamEntry, examIndex: number) => void;
  removeExam: (examIndex: number) => void;
  showRemove: boolean;
  styles?: ExamSingleStyles;
}

/** One exam of the syllabus: its name, day and chapters. */
export function ExamSingle(props: ExamSingleProps) {
  const { chapters, examIndex, data, examsDates, showRemove, styles = {} } = props;
  const say = useText();
  const [name, setName] = useState(data.name ?? '');
  const [day, setDay] = useState(() => readDay(data.date));
  const hasDay = toPlainDay(data.date) !== '';
  const update = (change: Partial<ExamEntry>) => props.updateData({ ...data, ...change }, examIndex);
  return (
    <FieldItem style={styles.fieldItem}>
      <div className={css.exam} style={styles.singleContainer}>
        <InputContainer withError={!data.name} style={styles.inputContainer}>
          <Input
            required
            aria-label={say('Exam-name')}
            aria-invalid={!data.name}
            placeholder={say('Exam-name-placeholder')}
            value={name}
            style={styles.input}
            onChange={({ currentTarget }) => setName(currentTarget.value)}
            onBlur={() => update({ name })}
          />
        </InputContainer>
        <InputContainer withError={!hasDay} style={styles.inputContainer}>
          <ExamDatePicker
            required
            ariaLabel={say('Date')}
            ariaInvalid={String(!hasDay)}
            placeholderText={say('Exam-date-format')}
            selected={day}
            excludeDates={[...examsDates]}
            onPick={(picked) => {
              setDay(picked);
              update({ date: writeDay(picked) });
            }}
            {...getPickableDays()}
          />
        </InputContainer>
        <InputContainer id="add-exam-combobox-input-container" noBorder style={styles.inputContainer}>
          <ExamChapterField
            chapters={chapters}
            chosen={findChosen(chapters, data)}
            onChange={(chosen) =>
              update({
                chapters: chosen.map(({ number }) => ({ number })),
                chaptersNumbers: chosen.map(({ number }) => number),
              })
            }
            styles={styles}
          />
        </InputContainer>
        {showRemove && (
          <TertiaryButton
            aria-label={say('Remove-exam', { name: name || say('this-exam') })}
            style={styles.deleteBtn}
            onClick={() => props.removeExam(examIndex)}
          >
            <Trash2 aria-hidden />
          </TertiaryButton>
        )}
      </div>
    </FieldItem>
  );
}

/** In the order of the book. */
function findChosen(chapters: readonly ChapterOption[], exam: ExamEntry): ChapterOption[] {
  const numbers = exam.chapters?.length ? exam.chapters.map(({ number }) => number) : exam.chaptersNumbers;
  return chapters.filter((chapter) => numbers?.some((number) => isSameNumber(number, chapter.number)));
}

interface ExamChapterFieldProps {
  chapters: readonly ChapterOption[];
  chosen: ChapterOption[];
  onChange: (chosen: ChapterOption[]) => void;
  styles: ExamSingleStyles;
}

function ExamChapterField({ chapters, chosen, onChange, styles }: ExamChapterFieldProps) {
  const say = useText();
  const inOrder = (some: readonly ChapterOption[]) => chapters.filter((chapter) => some.includes(chapter));
  return (
    <ComboBox<ChapterOption, true>
      multiple
      disableCloseOnSelect
      label={say('Chapters')}
      placeholder={chosen.length > 0 ? '' : say('Please-select-the-chapters')}
      withError={chosen.length === 0}
      styles={styles.combobox}
      options={chapters}
      value={chosen}
      getOptionLabel={({ title }) => title}
      getOptionKey={({ id }) => id}
      isOptionEqualToValue={(one, other) => one.number === other.number}
      onChange={(_event, some) => onChange(inOrder(some))}
      renderOption={({ key, ...row }, { title }, { selected }) => (
        <li key={key} {...row} className={`${row.className} ${css.chapterRow}`} style={styles.chapterItem}>
          <span className={css.checkBox} data-checked={selected} style={styles.item}>
            {selected && <Check aria-hidden size={16} />}
          </span>
          <span style={styles.label}>{title}</span>
        </li>
      )}
      renderValue={(values, getItemProps) => (
        <span id="add-exam-tags-wrapper" className={css.tags} style={styles.tags}>
          {values.map((chapter, index) => {
            const { key, onDelete, disabled: _, className: __, ...place } = getItemProps({ index });
            return (
              <span key={key} className={css.tag} style={styles.tag}>
                <span>{chapter.title}</span>
                {/* The arrow keys lead here from the field. */}
                <button
                  {...place}
                  type="button"
                  aria-label={say('Delete-chapter')}
                  title={chapter.title}
                  onClick={(event) => {
                    event.stopPropagation();
                    onDelete(event);
                  }}
                  onKeyDown={(event) => {
                    if (event.key !== 'Enter' && event.key !== ' ') return;
                    // The field would take the key for its list.
                    event.stopPropagation();
                    event.preventDefault();
                    event.currentTarget.closest('.MuiInputBase-root')?.querySelector('input')?.focus();
                    onDelete(event);
                  }}
                >
                  <X aria-hidden size={14} />
                </button>
              </span>
            );
          })}
        </span>
      )}
    />
  );
}
