import { type SyntheticEvent, useMemo, useState } from 'react';

import { useText } from '../plan/texts/index.ts';
import type { TextbookRecord } from '../services/examRecord.ts';
import { ListPicker, NOT_FOUND, type PickerStyles } from './ListPicker.tsx';

interface PickTextbookProps {
  textbooks: readonly TextbookRecord[];
  /** Its ISBN; empty for none. */
  textbook: string;
  updateData: (event: SyntheticEvent, isbn: string) => void;
  styles?: PickerStyles;
}

/** The service lists books of this kind for others than students. */
const NOT_FOR_STUDENTS = 'brovik';

export function PickTextbook({ textbooks, textbook, updateData, styles }: PickTextbookProps) {
  const say = useText();
  const items = useMemo(() => arrangeTextbooks(textbooks), [textbooks]);
  const [isNotFound, setNotFound] = useState(false);
  const chosen = textbook ? textbooks.find(({ isbn }) => isbn === textbook) : undefined;
  const value = chosen ?? (isNotFound && !textbook ? NOT_FOUND : null);
  return (
    <ListPicker<TextbookRecord>
      label={say('Textbook')}
      placeholder={say('Search-for-your-textbook')}
      items={items}
      value={value}
      keyOf={({ isbn }) => isbn}
      labelOf={({ author, ordinalizedEdition, title }) =>
        [author, ordinalizedEdition, title].filter(Boolean).join(' - ')
      }
      notFound={{ label: say('Textbook-not-available'), row: say('My-textbook-is-not-on-the-list') }}
      isMissing={value === null}
      onChoose={(event, book) => {
        setNotFound('notFound' in book);
        updateData(event, 'notFound' in book ? '' : ((book as TextbookRecord).isbn ?? ''));
      }}
      styles={styles}
    />
  );
}

function arrangeTextbooks(textbooks: readonly TextbookRecord[]): TextbookRecord[] {
  const authorOf = ({ author }: TextbookRecord) => (author ?? '').toLowerCase().trim();
  return textbooks
    .filter(({ author, title }) => !`${author ?? ''}${title ?? ''}`.toLowerCase().includes(NOT_FOR_STUDENTS))
    .toSorted(
      (one, other) =>
        authorOf(one).localeCompare(authorOf(other)) || (one.edition ?? 0) - (other.edition ?? 0),
    );
}
