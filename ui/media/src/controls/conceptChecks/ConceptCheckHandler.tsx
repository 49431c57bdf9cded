import { Utilities } from '@velmora/framework/utilities';
import { type CSSProperties, useEffect, useEffectEvent, useState } from 'react';

import type { ConceptCheck, InteractiveMarkup } from '../../core/markup/interactiveMarkup.ts';
import type { VideoMarker } from '../markup/sectionHandler.ts';
import type { TimestampAction, TimestampHandler } from '../markup/timestampHandler.ts';
import { type GivenAnswer, MODE, type QuizData, type QuizMode } from '../quiz/quizRecords.ts';
import { useText } from '../texts/index.ts';
import { type Clip, isInClip } from '../timeline/clip.ts';
import { type ShapeRules, streamingShapes } from './answerShapes.ts';
import { ACTIVITY, type CheckData, getConceptChecks, mustBeAnswered, planChecks } from './checkPlan.ts';
import { ConceptCheckOverlay } from './ConceptCheckOverlay.tsx';
import { isWriting } from './isWriting.ts';

import css from './ConceptCheckOverlay.module.css';

const toSeconds = Utilities.convert24ToSeconds;

export interface ConceptCheckHandlerProps extends Clip {
  chapteringMarkup: InteractiveMarkup | null;
  media: HTMLMediaElement;
  /** A film with another markup brings another one. */
  timestampHandler: TimestampHandler;
  onUpdateMarkers?: (markers: VideoMarker[]) => void;
  /** Opens a question in words. */
  launchQuiz: (quiz: QuizData) => void;
  quizMode: QuizMode;
  givenAnswer: GivenAnswer | null;
  /** A question is on the picture, and later answered or given up. */
  launchedInternalConceptCheck: (check: ConceptCheck) => void;
  onAnswer: (given?: GivenAnswer) => void;
  /** Whether the player still wants it there. */
  internalConceptCheck?: boolean;
  /** Quietly: what happens at that second of the film is left out. */
  jumpTo: (seconds: number, isQuiet: true) => void;
  pauseHandler: () => void;
  playHandler: () => void;
  miniPlayer?: boolean;
  isMiniPlayerOpen?: boolean;
  exitMiniPlayer?: (noScroll: boolean, seconds: number) => void;
  /** In place of the former, where the larger player is told of the question. */
  exitMiniPlayerToLaunchQuiz?: (noScroll: boolean, seconds: number, quiz: QuizData) => void;
  shapes?: ShapeRules;
  /** Place and size of the picture. */
  videoElementStyle?: CSSProperties;
  /** There is no room for answers on the picture. */
  isTooSmall?: boolean;
}

/** How far a film may stand from the start of the question that it shows. */
const TOLERANCE = 1;

/** Asks the questions of a film when their time comes. */
export function ConceptCheckHandler(props: ConceptCheckHandlerProps) {
  const { chapteringMarkup, timestampHandler, media, internalConceptCheck = true } = props;
  const text = useText();
  const [asked, setAsked] = useState<ConceptCheck | null>(null);
  const shown = internalConceptCheck ? asked : null;

  const launch = (check: ConceptCheck, isExternal: boolean) => {
    const start = toSeconds(check.starttime);
    const quiz = { conceptcheck: check, quizTime: check.starttime };
    if (props.miniPlayer) {
      if (!props.isMiniPlayerOpen || !props.exitMiniPlayer) return;
      if (isExternal && props.exitMiniPlayerToLaunchQuiz) {
        props.exitMiniPlayerToLaunchQuiz(false, start, quiz);
      }
      // The larger player asks by itself, if it comes by the second before.
      else props.exitMiniPlayer(false, Math.max(start - 1, 0));
      return;
    }
    if (!isExternal) {
      setAsked(check);
      props.launchedInternalConceptCheck(check);
    }
    if (check.starttime) props.jumpTo(start, true);
    props.pauseHandler();
    if (isExternal) props.launchQuiz(quiz);
  };

  const conceptCheckHandler = useEffectEvent(
    (action: TimestampAction, data: CheckData, isBackwards?: boolean): boolean => {
      const { conceptCheck, external, timestamp = 0, looksBack } = data;
      if (isBackwards || (external && props.quizMode !== MODE.OFF)) return false;
      const answered = props.givenAnswer?.conceptcheck;
      // A film has several copies of its markup, one for each player.
      const isAnswered = answered !== undefined && answered.starttime === conceptCheck.starttime;
      if (action === 'launch') {
        // An answer's stretch may lead up to its question.
        if (isAnswered) return false;
        // A question takes the keys, and leads from the small player to the film's page. While somebody writes, the
        // film waits shortly before it, and asks once it is played again.
        if (isWriting()) {
          props.jumpTo(Math.max(toSeconds(conceptCheck.starttime) - 2, 0), true);
          props.pauseHandler();
          return true;
        }
        launch(conceptCheck, external);
      } else {
        if (looksBack && !isAnswered) return false;
        props.jumpTo(timestamp, true);
        props.playHandler();
      }
      return true;
    },
  );
  const mark = useEffectEvent((markers: VideoMarker[]) => props.onUpdateMarkers?.(markers));
  const giveUp = useEffectEvent(() => {
    setAsked(null);
    if (shown) props.onAnswer();
  });

  useEffect(() => {
    const checks = getConceptChecks(chapteringMarkup);
    if (checks.length === 0) return undefined;
    const { listeners, markers } = planChecks(checks);
    for (const { second, action, listener } of listeners) {
      timestampHandler.addListener(second, action, listener);
    }
    timestampHandler.addActivityHandler(ACTIVITY, (action, data: CheckData, isBackwards) =>
      conceptCheckHandler(action, data, isBackwards),
    );
    mark(markers);
    return () => {
      timestampHandler.removeActivityHandler(ACTIVITY);
      for (const { second, action, listener } of listeners) {
        timestampHandler.removeListener(second, action, listener);
      }
      giveUp();
    };
  }, [chapteringMarkup, timestampHandler]);

  const hold = useEffectEvent((check: ConceptCheck) => {
    const start = toSeconds(check.starttime);
    const isAway = Math.abs(media.currentTime - start) > TOLERANCE;
    if (media.paused && !isAway) return;
    if (!mustBeAnswered(check)) {
      giveUp();
      return;
    }
    props.pauseHandler();
    if (isAway) props.jumpTo(start, true);
  });
  // Who plays on or goes elsewhere leaves the question, unless it must be answered.
  useEffect(() => {
    if (!shown) return undefined;
    const listeners = new AbortController();
    for (const type of ['playing', 'seeked']) media.addEventListener(type, () => hold(shown), listeners);
    return () => listeners.abort();
  }, [shown, media]);

  const take = (given: GivenAnswer) => {
    const { starttime } = given.answer;
    setAsked(null);
    if (starttime) {
      // What a clip leaves out isn't played.
      if (isInClip(toSeconds(starttime), props)) props.jumpTo(toSeconds(starttime), true);
      props.playHandler();
    }
    props.onAnswer(given);
  };

  if (!shown) return null;
  if (props.isTooSmall) {
    return (
      <output className={`${css.notice} snackbar-internal-conceptcheck`}>{text('answerInFullView')}</output>
    );
  }
  return (
    <ConceptCheckOverlay
      conceptCheck={shown}
      shapes={props.shapes ?? streamingShapes}
      onAnswer={(answer) => take({ conceptcheck: shown, answer })}
      style={props.videoElementStyle}
    />
  );
}
