import { createWidgetRegistration, type WidgetRegistration } from '@velmora/framework/media';

/** Media of our players register by themselves. */
const OWN_MEDIA = '[data-velmora-player], .velmora-component *';

/** Lets a page's plain audio and video take turns with all other media of the window. */
export function shareStage(page: Document, signal: AbortSignal): void {
  const registrations = new WeakMap<HTMLMediaElement, WidgetRegistration>();
  const findRegistration = (event: Event) => {
    const medium = event.target as HTMLMediaElement;
    if (medium.matches(OWN_MEDIA)) return undefined;
    const known = registrations.get(medium) ?? createWidgetRegistration(() => medium.pause());
    registrations.set(medium, known);
    return known;
  };
  // These events don't bubble.
  const options = { capture: true, signal };
  page.addEventListener('play', (event) => findRegistration(event)?.claim(), options);
  page.addEventListener('pause', (event) => findRegistration(event)?.release(), options);
}
