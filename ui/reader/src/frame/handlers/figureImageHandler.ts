import { textOf, unwrapMarks } from './elements.ts';
import { FrameHandler } from './frameHandler.ts';

/** Players and cards in a figure open by themselves. */
const IMAGE = 'figure img:not(.retarget-icon, :any-link img, .velmora-component img)';
const MATH_SOURCE = 'script[type="math/mml"]';

/** Pictures of figures open enlarged. */
export class FigureImageHandler extends FrameHandler {
  register(): void {
    for (const image of document.querySelectorAll<HTMLImageElement>(IMAGE)) {
      image.setAttribute('role', 'button');
      image.tabIndex = 0;
      // Nobody would know what opens: a picture without words is called after its figure or its page. They are no
      // description of it, which the viewer and the tutor would take them for.
      if (!image.alt.trim()) image.ariaLabel ||= nameOf(image);
    }
    this.answerClicks(IMAGE, (image) => this.open(image as HTMLImageElement));
    document.addEventListener('keydown', (event) => {
      const image = event.target as Element;
      if ((event.key !== 'Enter' && event.key !== ' ') || !image.matches(IMAGE)) return;
      event.preventDefault();
      this.open(image as HTMLImageElement);
    });
  }

  private open(image: HTMLImageElement): boolean {
    const { id, src: url, alt } = image;
    const { previous, next } = neighboursOf(image);
    const { label, title } = findFigureTitle(image, previous);
    const caption = next ?? previous?.querySelector('.caption');
    this.dispatcher.send('image', {
      url,
      caption: caption ? markupOf(caption) : undefined,
      alt,
      title: textOf(previous),
    });
    this.dispatcher.send('image_click', { id });
    this.dispatcher.send('imageCaption_AI', {
      contextId: id,
      contextUrl: url,
      contextTitle: title,
      contextFigureId: label,
      isMirratOrCastrel: true,
    });
    return true;
  }
}

/** A highlighted picture has an element around it, and so have many that links lead to. */
function neighboursOf(image: Element) {
  let place = image;
  while (place.parentElement?.matches('.annotator-hl, a')) place = place.parentElement;
  return { previous: place.previousElementSibling, next: place.nextElementSibling };
}

/** Publishers put a figure's number and title at different places. */
function findFigureTitle(image: Element, previous: Element | null): { label: string; title: string } {
  const parent = image.closest('figure')?.parentElement;
  const before = parent?.previousElementSibling;
  if (before?.localName === 'h4') {
    const [label, title] = ['label', 'title'].map((part) => before.querySelector(`span.component-${part}`));
    return { label: textOf(label), title: textOf(title) };
  }
  const outer = parent?.parentElement?.previousElementSibling;
  const inRow = image.closest('.spf-rce-row')?.previousElementSibling?.querySelector('.figure-title');
  const block = outer?.matches('[class*="figure-title"]') ? outer : inRow;
  if (block) {
    return { label: textOf(block.querySelector('p > span')), title: textOf(block.querySelectorAll('p')[1]) };
  }
  const heading = previous?.querySelector('h1');
  if (!heading) return { label: '', title: '' };
  const parts = ['label', 'number'].map((part) => textOf(heading.querySelector(`span.${part}`)));
  return { label: parts.join(' ').trim(), title: textOf(heading.childNodes[2]) };
}

function nameOf(image: HTMLImageElement): string {
  const caption = image.closest('figure')?.querySelector('figcaption');
  return findFigureTitle(image, neighboursOf(image).previous).title || textOf(caption) || document.title;
}

function markupOf(element: Element): string {
  const copy = element.cloneNode(true) as Element;
  unwrapMarks(copy);
  for (const source of copy.querySelectorAll(MATH_SOURCE)) source.remove();
  for (const image of copy.querySelectorAll('img')) {
    image.removeAttribute('role');
    image.removeAttribute('tabindex');
  }
  return copy.innerHTML;
}
