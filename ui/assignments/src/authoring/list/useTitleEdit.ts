import { type KeyboardEvent, useState } from 'react';

import type { AssignmentItem } from './listItem.ts';

/** The title while it is written in the row. */
export function useTitleEdit(
  item: AssignmentItem,
  isShown: boolean,
  onTitleChange?: (item: AssignmentItem, title: string) => void,
) {
  const { id, title } = item;
  const [text, setText] = useState(title);
  const [edited, setEdited] = useState('');
  const key = isShown ? `${id} ${title}` : '';
  if (key !== edited) {
    setEdited(key);
    setText(title);
  }
  const commit = () => {
    const written = text.trim();
    if (written && written !== title) onTitleChange?.(item, written);
    else setText(title);
  };
  const onKeyDown = (event: KeyboardEvent) => {
    event.stopPropagation();
    if (event.key !== 'Enter') return;
    event.preventDefault();
    commit();
  };
  return { text, setText, commit, onKeyDown };
}

export type TitleEdit = ReturnType<typeof useTitleEdit>;
