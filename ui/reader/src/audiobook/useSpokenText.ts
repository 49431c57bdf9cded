import { isDialogOpen } from '@velmora/framework/components';
import { useEffect, useEffectEvent, useRef } from 'react';

import { type OpenPage, useBookSession } from '../book/bookSession.ts';
import { reveal } from '../book/readingPlace.ts';
import { addRules } from '../page/pageRules.ts';
import { audiobook } from './audiobook.ts';
import type { SpokenPlace } from './bookSounds.ts';

const OWN_CLASS = 'velmora-being-read';
const STYLE_ID = 'reader-spoken-style';
/** Pages with dark grounds have light letters. */
const STYLE = `.${OWN_CLASS} { background-color: #fff0b3; box-shadow: 0 0 0 2px #fff0b3; border-radius: 2px }
  .${OWN_CLASS}, .${OWN_CLASS} * { color: #1c1c1c !important }`;

/**
 * Marks the sentence that is being read. It stays in view, also on the next page, for as long as the user doesn't
 * look elsewhere.
 */
export function useSpokenText(): void {
  const { pages, goTo } = useBookSession();
  const { audio, sounds } = audiobook;
  const current = useRef<SpokenPlace>(undefined);
  const marked = useRef<Element>(undefined);
  const className = sounds?.activeClass || OWN_CLASS;

  const unmark = () => {
    marked.current?.classList.remove(className);
    marked.current = undefined;
  };
  const mark = (keepsInView: boolean) => {
    unmark();
    const element = findText(pages, current.current);
    if (!element) return;
    const page = element.ownerDocument;
    if (className === OWN_CLASS && !page.getElementById(STYLE_ID)) addRules(page, STYLE, STYLE_ID);
    element.classList.add(className);
    marked.current = element;
    if (keepsInView && !isInView(element)) reveal(element);
  };
  const follow = useEffectEvent(() => {
    const place =
      audio && sounds?.placesIn.get(audio.src)?.findLast(({ begin }) => begin <= audio.currentTime);
    if (!place || place === current.current) return;
    const wasInView = !marked.current || isInView(marked.current);
    const before = current.current?.page;
    // A player that begins shows where; later the user may have turned to another page.
    const isFollowed = !before || pages.some(({ item }) => item === before);
    const isOnPage = pages.some(({ item }) => item === place.page);
    // What was opened from the page would go with it.
    if (!isOnPage && isFollowed && isDialogOpen()) return;
    current.current = place;
    if (isOnPage) mark(wasInView);
    else if (isFollowed) {
      goTo(place.page.id, { reveal: (page) => page.getElementById(place.fragment), keepsKeys: true });
    }
  });
  const markAnew = useEffectEvent(() => mark(false));

  useEffect(() => {
    if (!audio) return undefined;
    audio.addEventListener('timeupdate', follow);
    return () => audio.removeEventListener('timeupdate', follow);
  }, [audio]);
  useEffect(() => markAnew(), [pages]);
  // A player that is closed leaves nothing behind.
  const clear = useEffectEvent(() => {
    unmark();
    current.current = undefined;
  });
  useEffect(() => {
    if (!audio) clear();
  }, [audio]);
}

function findText(pages: readonly OpenPage[], place: SpokenPlace | undefined): Element | undefined {
  const page = pages.find(({ item }) => item === place?.page);
  return (place && page?.document.getElementById(place.fragment)) ?? undefined;
}

function isInView(element: Element): boolean {
  const { top, bottom, left, right } = element.getBoundingClientRect();
  const { innerHeight = 0, innerWidth = 0 } = element.ownerDocument.defaultView ?? {};
  return bottom > 0 && top < innerHeight && right > 0 && left < innerWidth;
}
