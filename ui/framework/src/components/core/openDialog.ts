/** Stands on the document's body while a modal dialog is open. */
const OPEN_DIALOG_CLASS = 'velmora-dialog-open';

let openDialogs = 0;

/** Answers the routine that takes the dialog off again; the class stays until the last one is gone. */
export function markDialogOpen(): () => void {
  openDialogs += 1;
  document.body.classList.add(OPEN_DIALOG_CLASS);
  return () => {
    openDialogs -= 1;
    if (openDialogs === 0) document.body.classList.remove(OPEN_DIALOG_CLASS);
  };
}

/** Whether a modal dialog is open, be it of this library or of a screen. */
export function isDialogOpen(): boolean {
  return (
    document.body.classList.contains(OPEN_DIALOG_CLASS) ||
    document.querySelector('[role="dialog"][aria-modal="true"]') !== null
  );
}
