import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';

import type { PageToolProps } from '../page/pageToolProps.ts';
import { bookSearch } from './bookSearch.ts';
import { markWords } from './markWords.ts';

export const SearchMarks = observer(function SearchMarks({ page: { item, document } }: PageToolProps) {
  const { isMarking, words, chosen } = bookSearch;
  const chosenHere = chosen?.page.uri === item.uri ? chosen : undefined;
  useEffect(() => {
    markWords(document, isMarking ? words : '', chosenHere);
  }, [document, isMarking, words, chosenHere]);
  return null;
});
