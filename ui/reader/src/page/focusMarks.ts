const MARK = 'interactive-click';
const COMPONENT = '.velmora-component';
const VIDEO = `${COMPONENT}.video`;
const VIDEO_CONTROLS = [
  `${VIDEO} button`,
  `${VIDEO} :is(ul, ol) div[role="button"]`,
  `${VIDEO} span[role="button"]`,
  `${VIDEO} div[role="progressbar"]`,
].join();

/** Tells the media of a page, and their styles, that the keys are in use. */
export function handleKeyup(page: Document | null): void {
  for (const component of page?.querySelectorAll(COMPONENT) ?? []) component.classList.add(MARK);
  for (const control of page?.querySelectorAll(VIDEO_CONTROLS) ?? []) {
    if (!control.classList.contains(MARK)) control.setAttribute('data-focus', MARK);
  }
}

/** Takes the marks away: the pointer is in use again. */
export function handlehover(page: Document | null): void {
  for (const component of page?.querySelectorAll(`${COMPONENT}.${MARK}`) ?? [])
    component.classList.remove(MARK);
  for (const control of page?.querySelectorAll(VIDEO_CONTROLS) ?? []) control.removeAttribute('data-focus');
}

/** A page without links takes the keys as a whole when Tab leads to it, which the browser shows nowhere. */
export function markWholePage(page: Document, signal: AbortSignal): void {
  const { defaultView } = page;
  const frame = defaultView?.frameElement as HTMLElement | null | undefined;
  const mark = (isOn: boolean) => {
    const outline = isOn ? '3px solid var(--velmora-palette-primary-main)' : '';
    if (frame) Object.assign(frame.style, { outline, outlineOffset: '-3px' });
  };
  const markOnTab = ({ key }: KeyboardEvent) => {
    if (key === 'Tab' && page.activeElement === page.body) mark(true);
  };
  page.addEventListener('keyup', markOnTab, { signal });
  page.addEventListener('keydown', () => mark(false), { signal });
  page.addEventListener('pointerdown', () => mark(false), { signal });
  defaultView?.addEventListener('blur', () => mark(false), { signal });
}
