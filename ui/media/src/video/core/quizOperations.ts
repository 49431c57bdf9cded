import { mustBeAnswered } from '../../controls/conceptChecks/checkPlan.ts';
import { DEFAULT_MODE, type GivenAnswer, type QuizMode } from '../../controls/quiz/quizRecords.ts';
import { isInClip } from '../../controls/timeline/clip.ts';
import type { Film } from './film.ts';
import { readTime } from './timeOperations.ts';
import type { QuizOperations } from './videoOperations.ts';

/** The picture begins to move into its place beside the question. */
const ANIMATION_DELAY = 1000;
/** Below this width there is no room for answers on the picture. */
const LEAST_WIDTH = 480;

export function createQuizOperations(film: Film): QuizOperations {
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** Whether the question opened the full view, and has to leave it again. */
  let hasOpenedFullView = false;
  const isFull = () => film.props.fullScreenMode !== false;
  film.subscribe(() => {
    const { givenAnswer, currentTimeForControlBar } = film.state;
    if (givenAnswer && !isHeard(givenAnswer, currentTimeForControlBar)) film.setState({ givenAnswer: null });
  });

  const open = (mode: QuizMode) => {
    film.pause();
    film.operations.handleVideoSettingsClose();
    film.setState({ quizMode: mode, suppressTranscript: true });
    // The other skin shows its question below the picture.
    hasOpenedFullView = !isFull() && film.props.skin !== 'skin1' && !film.props.miniPlayer;
    if (hasOpenedFullView) film.operations.onFullScreen();
    clearTimeout(timer);
    timer = setTimeout(() => {
      if (film.state.quizMode === 'OFF') return;
      film.setState({ isAnimated: true });
      // Who is quick answers already.
      if (film.place.page.activeElement?.closest('.externalQuizWrapper, .video-quiz-content')) return;
      const { wrapper } = film.elements;
      // The film's own header may have one, too.
      const close = wrapper?.querySelector('.externalQuizWrapper .quiz_close, .externalQuizWrapper legend');
      ((close ?? wrapper?.querySelector('.quiz_close')) as HTMLElement | null)?.focus();
    }, ANIMATION_DELAY);
  };

  const close = () => {
    clearTimeout(timer);
    film.setState({
      quizMode: 'OFF',
      suppressTranscript: false,
      isAnimated: false,
      isExternalConceptQuizOpen: false,
      mandatoryToAnswer: false,
    });
    if (hasOpenedFullView && isFull()) film.operations.onFullScreen();
    hasOpenedFullView = false;
  };

  const leavePicture = () => {
    if (film.state.internalConceptCheck) {
      film.setState({ internalConceptCheck: false, mandatoryToAnswer: false });
    }
  };

  const operations: QuizOperations = {
    launchQuiz(quiz) {
      film.setState({ isExternalConceptQuizOpen: true });
      operations.handleQuizMode(DEFAULT_MODE, quiz);
    },
    handleQuizMode(mode, quiz) {
      const quizData = quiz ?? film.state.quizData;
      const isOpen = film.state.quizMode !== 'OFF';
      film.setState({
        quizData,
        mandatoryToAnswer: mode !== 'OFF' && quizData !== null && mustBeAnswered(quizData.conceptcheck),
      });
      if (mode === 'OFF') {
        if (isOpen) close();
        if (isOpen) film.play();
      } else if (isOpen) film.setState({ quizMode: mode });
      else open(mode);
    },
    handleQuizSubmit({ data: answer }) {
      const { conceptcheck } = film.state.quizData ?? {};
      const ways = [answer.starttime, conceptcheck?.jumptime, conceptcheck?.endtime];
      // A clip would begin anew, and ask again.
      const goOn = ways
        .map((time = '') => readTime(time))
        .find((time) => time > 0 && isInClip(time, film.state));
      close();
      if (goOn !== undefined) film.seek(goOn, true);
      if (conceptcheck) film.setState({ givenAnswer: { conceptcheck, answer } });
      film.play();
    },
    handleQuizClose: () => operations.handleQuizMode('OFF'),
    handleQuizCloseForEmbedded() {
      // The film is in its page already, or on its way there.
      hasOpenedFullView = false;
      operations.handleQuizMode('OFF');
    },
    noticeLeftFullView() {
      const { quizMode, mandatoryToAnswer } = film.state;
      if (quizMode === 'OFF' || mandatoryToAnswer || film.props.skin === 'skin1') return;
      close();
      // Unless it is gone with the view, or its page with it.
      if (film.props.embeddedMode && film.element) film.play();
    },
    launchedInternalConceptCheck(check) {
      // Its answers may lie below a menu.
      film.operations.handleVideoSettingsClose();
      // Who goes back may have left another question open. The film stays in the view that it has now.
      hasOpenedFullView = false;
      close();
      film.setState({ internalConceptCheck: true, mandatoryToAnswer: mustBeAnswered(check) });
    },
    onAnswer(givenAnswer) {
      leavePicture();
      if (givenAnswer) film.setState({ givenAnswer });
    },
    jumpToPlayAndResetConceptCheck(time) {
      leavePicture();
      film.seek(readTime(time), true);
      film.play();
    },
    checkIfInternalConceptCheckShouldNotBeShownInNormal() {
      const width = film.elements.picture?.clientWidth ?? 0;
      return film.state.internalConceptCheck && !isFull() && width > 0 && width < LEAST_WIDTH;
    },
  };
  return operations;
}

/** Whether the film is in the stretch of that answer. It may begin a moment before the time that it was sent to. */
function isHeard({ answer }: GivenAnswer, second: number): boolean {
  return readTime(answer.starttime ?? '') - 1 <= second && second <= readTime(answer.endtime ?? '');
}
