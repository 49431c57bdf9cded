import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { studyPages } from '../notes/studyPages.ts';
import { contentsMarks } from '../parts/contentsMarks.ts';
import { offerServices } from '../study/selectionServices.ts';
import { audiobook } from './audiobook.ts';
import { findSpokenPlace, isSpoken } from './findSpokenPlace.ts';
import { PlayingIndicator } from './PlayingIndicator.tsx';
import { useSpokenText } from './useSpokenText.ts';

/** The book's recordings are looked for after so many milliseconds, however busy the page is. */
const LATEST = 3000;

/** Finds out whether the open book can be heard, and lights up in its pages what is read. */
export const AudiobookTool = observer(function AudiobookTool() {
  const { book } = useBookSession();
  const { sounds } = audiobook;
  useEffect(() => {
    // What is seen comes first.
    const waiting = requestIdleCallback(() => void audiobook.load(book), { timeout: LATEST });
    return () => {
      cancelIdleCallback(waiting);
      audiobook.unload();
    };
  }, [book]);
  useEffect(() => {
    if (!sounds || sounds.placesIn.size === 0) return undefined;
    return offerServices({
      canStartAudio: (item) => isSpoken(sounds, item),
      startAudio: ({ ranges }) => {
        const page = studyPages.active?.page;
        const place = page && findSpokenPlace(sounds, page, ranges?.[0]);
        if (place) audiobook.playFrom(place);
      },
    });
  }, [sounds]);
  const heard = audiobook.isPlaying ? audiobook.entryId : undefined;
  useEffect(() => {
    if (!heard) return undefined;
    contentsMarks.set(heard, PlayingIndicator);
    return () => void contentsMarks.delete(heard);
  }, [heard]);
  useSpokenText();
  return null;
});
