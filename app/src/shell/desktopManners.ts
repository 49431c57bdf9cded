import type { PageSession } from './pageSession.ts';
import { SHELL_WORLD } from './shortcuts.ts';

/**
 * Keeps from a session's documents what belongs to a browser and not to an application: its menu of pages and
 * their sources, the way back and forth with the mouse, a whole window of selected buttons. Text fields keep
 * everything; texts in frames and of other sites, such as a book's, can be selected and copied.
 */
export function teachManners(session: PageSession, origin: string): void {
  session.tell('Page.addScriptToEvaluateOnNewDocument', {
    worldName: SHELL_WORLD,
    runImmediately: true,
    source: `(${behave.toString()})(${JSON.stringify(origin)})`,
  });
}

/** Runs in the documents: it can use nothing from outside its own text. */
function behave(origin: string): void {
  const isWindow = window === top && location.origin === origin;
  const isTextField = (target: EventTarget | undefined) =>
    target instanceof Element && target.closest('input, textarea, [contenteditable]') !== null;
  const isInvited = (event: Event) =>
    isTextField(event.composedPath()[0]) || (!isWindow && getSelection()?.type === 'Range');

  const capture = { capture: true };
  addEventListener('contextmenu', (event) => isInvited(event) || event.preventDefault(), capture);
  addEventListener('mouseup', (event) => event.button > 2 && event.preventDefault(), capture);
  if (!isWindow) return;
  addEventListener(
    'selectstart',
    (event) => {
      // All of it at once, by key or by menu.
      if ([document, document.body, document.documentElement].includes(event.target as Document)) {
        event.preventDefault();
      }
    },
    capture,
  );
}
