const CONTAINER = 'note-filter-container';
const CONTROLS = [CONTAINER, 'note-filter-chapters', 'note-filter-colors'];

/** Switches the notes panel's filters off until the machine is online again or a request for them succeeds. */
export function disableFilters(): void {
  if (!globalThis.document?.getElementById(CONTAINER)) return;
  setDisabled(true);
  window.addEventListener('online', enableFilters, { once: true });
}

export function enableFilters(): void {
  if (globalThis.document?.getElementById(CONTAINER)) setDisabled(false);
}

function setDisabled(isDisabled: boolean): void {
  for (const id of CONTROLS) document.getElementById(id)?.toggleAttribute('disabled', isDisabled);
  const container = document.getElementById(CONTAINER);
  if (container) container.style.pointerEvents = isDisabled ? 'none' : '';
}
