import { DEFAULT_MODE } from '../../controls/quiz/quizRecords.ts';
import type { Film } from './film.ts';
import { reportOpening } from './reportOperations.ts';
import type { FullViewOperations } from './videoOperations.ts';

/** Widths below which an open question has no room outside of the full view. */
const LEAST_WIDTH = { onPicture: 480, beside: 350 };

export function createFullViewOperations(film: Film): FullViewOperations {
  let widthBefore = Infinity;

  const leaveQuestions = () => {
    const { internalConceptCheck, isExternalConceptQuizOpen, mandatoryToAnswer } = film.state;
    if (internalConceptCheck && !mandatoryToAnswer && widthBefore < LEAST_WIDTH.onPicture) {
      film.setState({ internalConceptCheck: false });
      film.play();
    } else if (isExternalConceptQuizOpen && widthBefore < LEAST_WIDTH.beside) {
      film.operations.handleQuizCloseForEmbedded();
    }
  };

  const operations: FullViewOperations = {
    onFullScreen(reason, skip = false) {
      const { props, state } = film;
      if (props.isMiniPlayerOpen) operations.exitMiniPlayer();
      if (props.miniPlayer) return;
      const isFull = props.fullScreenMode !== false;
      if (isFull) leaveQuestions();
      else widthBefore = film.elements.picture?.clientWidth || Infinity;
      if (!props.embeddedMode) reportOpening(film, 'Close Video Player');
      else if (!isFull) {
        if (props.skin === 'skin1' && state.isExternalConceptQuizOpen) {
          if (typeof reason === 'function') reason();
          else film.operations.handleQuizMode(DEFAULT_MODE);
        }
        reportOpening(film, 'Open Full Screen');
      }
      props.onFullScreen?.(state.markers, reason, skip);
      film.invokeEventCallback(isFull ? 'fullscreenClose' : 'fullscreenOpen');
    },
    toggleFullScreenMode(event) {
      const { onFullScreen, fullScreenMode } = film.props;
      const { showSettings, showSpeed, showSelections, openCaptionSettingMenu } = film.state;
      const isMenuOpen = showSettings || showSpeed || showSelections || openCaptionSettingMenu;
      if (event.key !== 'Escape' || !onFullScreen || fullScreenMode === false || isMenuOpen) return;
      event.preventDefault();
      event.stopPropagation();
      operations.onFullScreen();
    },
    launchMiniPlayer(event) {
      // The small player would lie behind it. The host isn't told of a close: the film goes on.
      if (film.props.fullScreenMode) operations.onFullScreen(undefined, true);
      film.props.launchMiniPlayer?.(event);
    },
    exitMiniPlayer: (skipScroll, seconds) => film.props.exitMiniPlayer?.(skipScroll === true, seconds),
    exitMiniPlayerToLaunchQuiz(skipScroll, seconds, quiz) {
      const { exitMiniPlayer, exitMiniPlayerToLaunchQuiz } = film.props;
      if (exitMiniPlayerToLaunchQuiz) exitMiniPlayerToLaunchQuiz(skipScroll, seconds, quiz);
      // The larger player asks by itself, if it comes by the second before.
      else exitMiniPlayer?.(skipScroll, Math.max(seconds - 1, 0));
    },
    closeMiniPlayer: () => film.props.closeMiniPlayer?.(),
    onClose: (event) => film.props.onClose?.(event),
    checkIfFocusSetInThisPlayer() {
      const { checkIfFocusSetInThisPlayer } = film.props;
      if (checkIfFocusSetInThisPlayer) return checkIfFocusSetInThisPlayer();
      return film.elements.wrapper?.contains(film.place.page.activeElement) ?? false;
    },
  };
  return operations;
}
