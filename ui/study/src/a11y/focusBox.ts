const PAUSE = 50;

/** A callback that waits for a while, and can be locked until then. */
export function lockableTimeout<Argument>(callback: (argument: Argument) => void, delay = PAUSE) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const lock = () => clearTimeout(timer);
  return {
    start: (argument: Argument) => {
      lock();
      timer = setTimeout(() => callback(argument), delay);
    },
    lock,
  };
}

/** Calls back when the focus has left the element and doesn't come back at once. Returns what ends it. */
export function handleFocusLeaveBox(
  element: HTMLElement,
  onLeave: (event: FocusEvent) => void,
  capture = false,
  delay = PAUSE,
): () => void {
  const leaving = lockableTimeout(onLeave, delay);
  element.addEventListener('focusout', leaving.start, capture);
  element.addEventListener('focusin', leaving.lock, capture);
  return () => {
    leaving.lock();
    element.removeEventListener('focusout', leaving.start, capture);
    element.removeEventListener('focusin', leaving.lock, capture);
  };
}

/** The same for both ways: each entering is followed by one leaving. */
export function handleFocusEnterLeaveBox(
  element: HTMLElement,
  onEnter: (event: FocusEvent) => void,
  onLeave: (event: FocusEvent) => void,
  capture = false,
  delay = PAUSE,
): () => void {
  let isInside = false;
  const enter = (event: FocusEvent) => {
    if (!isInside) onEnter(event);
    isInside = true;
  };
  element.addEventListener('focusin', enter, capture);
  const stop = handleFocusLeaveBox(
    element,
    (event) => {
      isInside = false;
      onLeave(event);
    },
    capture,
    delay,
  );
  return () => {
    element.removeEventListener('focusin', enter, capture);
    stop();
  };
}
