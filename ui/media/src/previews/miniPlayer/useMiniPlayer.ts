import { eventBus } from '@velmora/framework/bus';
import { createWidgetRegistration } from '@velmora/framework/media';
import { useEffect, useEffectEvent, useId, useState } from 'react';

import { useMediaPlace } from '../../controls/place/mediaPlace.ts';
import type { QuizData } from '../../controls/quiz/quizRecords.ts';
import type { FilmMoment } from '../../video/core/filmMoment.ts';
import type { FilmPair } from './filmPair.ts';
import { filmReturns, type ReturningFilm } from './filmReturns.ts';
import type { MiniPlayerProps } from './miniPlayerBus.ts';

interface CardInPage {
  /** It has its place in the page, where it can be shown. */
  isPlaced: boolean;
  onReturn: (scrolls: boolean) => void;
}

/**
 * Moves the film of a card to the mini player and back: to its own, or to the one that stands elsewhere in the window.
 */
export function useMiniPlayer(card: MiniPlayerProps, films: FilmPair, { isPlaced, onReturn }: CardInPage) {
  const { page, isShown } = useMediaPlace();
  const { decoupleMiniPlayer: isHalf = false, miniPlayerOnly = false, enableMiniPlayer = false } = card;
  const ownAddress = useId();
  const { recordAddress = ownAddress } = card;
  const [isOpen, setIsOpen] = useState(false);
  // The small player plays along with all others; its card takes turns for it.
  const [stage] = useState(() => createWidgetRegistration(() => films.mini?.pause()));
  useEffect(() => () => stage.release(), [stage]);

  useEffect(
    () => (isOpen ? eventBus.on('WINDOW-COVERED', () => films.mini?.pause()) : undefined),
    [isOpen, films],
  );

  const open = (moment: FilmMoment) => {
    // Asked for again, it goes on where it is; the page's player has stayed behind.
    if (isOpen) films.mini?.play();
    else films.give('mini', { ...moment, isPlaying: true });
    setIsOpen(true);
  };

  const launch = () => {
    const moment = films.fetch('main');
    if (!moment) return;
    if (!isHalf) {
      open(moment);
      return;
    }
    const address = page.URL;
    eventBus.publish('setMiniPlayerReady', {
      ...card,
      locale: card.selectedLangCode ?? card.locale,
      recordAddress,
      tooltipContainer: undefined,
      miniPlayerProxyHandler: { moment },
      handleMiniPlayerExitProxyOutFromMini(film) {
        const isThere = filmReturns.send(recordAddress, film);
        if (!isThere && !film.skipScroll) eventBus.publish('FILM-AWAITED', address);
      },
    });
  };

  const takeBack = ({ moment, skipScroll = false }: ReturningFilm) => {
    films.give('main', moment);
    onReturn(!skipScroll);
  };
  const giveBack = (film: Omit<ReturningFilm, 'moment'>, changes: Partial<FilmMoment> = {}) => {
    const moment = films.fetch('mini');
    setIsOpen(false);
    stage.release();
    if (!moment) return;
    const returning = { ...film, moment: { ...moment, ...changes } };
    if (miniPlayerOnly) card.handleMiniPlayerExitProxyOutFromMini?.(returning);
    else takeBack(returning);
  };
  const close = () => giveBack({ skipScroll: true }, { isPlaying: false });

  const receive = useEffectEvent(takeBack);
  const isReceiver = isHalf && !miniPlayerOnly && isShown && isPlaced;
  useEffect(
    () => (isReceiver ? filmReturns.receive(recordAddress, (film) => receive(film)) : undefined),
    [isReceiver, recordAddress],
  );

  // Another film takes its place.
  const leave = useEffectEvent(() => {
    if (isOpen && miniPlayerOnly) close();
  });
  useEffect(() => () => leave(), []);

  // It is nowhere twice.
  const recall = () => {
    if (isOpen) giveBack({ skipScroll: true }, { isPlaying: true });
  };
  const answerRecall = useEffectEvent((record: string) => {
    if (record === recordAddress) recall();
  });
  useEffect(
    () => (miniPlayerOnly ? eventBus.on('FILM-RECALLED', (record) => answerRecall(record)) : undefined),
    [miniPlayerOnly],
  );

  const { miniPlayerProxyHandler: request } = card;
  const answer = useEffectEvent(open);
  useEffect(() => {
    // The film moves as well, and that is nothing for drawing.
    // oxlint-disable-next-line react/set-state-in-effect
    if (miniPlayerOnly && request) answer(request.moment);
  }, [miniPlayerOnly, request]);

  const closeNow = useEffectEvent(close);
  // One that belongs to a page goes when that is turned, and the film waits where it has come to.
  const mayStay = enableMiniPlayer && isShown;
  useEffect(() => {
    // oxlint-disable-next-line react/set-state-in-effect
    if (isOpen && !mayStay) closeNow();
  }, [isOpen, mayStay]);

  return {
    isOpen,
    /** Called when the film plays in its page: it goes on from where the small player has it. */
    noticeReturn() {
      if (isHalf) eventBus.publish('FILM-RECALLED', recordAddress);
      else recall();
    },
    /** Called when the small player plays and when it pauses. */
    noticePlaying: (isPlaying: boolean) => (isPlaying ? stage.claim() : stage.release()),
    handleMiniPlayerLaunch: launch,
    handleMiniPlayerExit: (skipScroll = false, seconds?: number) =>
      giveBack({ skipScroll }, seconds ? { seconds, isDue: true } : {}),
    handleMiniPlayerExitToLaunchQuiz: (skipScroll: boolean, seconds: number, quiz: QuizData) =>
      giveBack({ skipScroll }, { seconds, quiz }),
    handleMiniPlayerClose: close,
  };
}
