import { AnnotationConstants, type Theme } from '../annotationConstants.table.ts';
import type { NoteType } from '../annotationUtil.ts';
import { XHTML } from '../page/contentElements.ts';
import { hexToRGB } from '../page/positions.ts';
import { createIcons } from './handleIcons.ts';
import { createTiles } from './underlineTiles.ts';

import contentStyles from './contentStyles.css?inline';

const STYLES_ID = 'styles-content-selector';
const OPACITY = 0.2;

/** Writes the page's styles for highlights and handles anew. */
export function loadStyles(page: Document, theme: Theme, types: readonly NoteType[]): void {
  page.getElementById(STYLES_ID)?.remove();
  const style = page.createElementNS(XHTML, 'style');
  style.id = STYLES_ID;
  style.textContent = [
    contentStyles,
    ...types.map((type) => colorRules(type, theme)),
    handleRules(theme),
  ].join('\n');
  (page.head ?? page.documentElement).append(style);
}

function colorRules({ id, colorName, colorTheme }: NoteType, theme: Theme): string {
  const { color, lineColor } = colorTheme[theme];
  const highlight = `.annotator-hl.color-${id}`;
  const tint = hexToRGB(color, OPACITY);
  const tiles = createTiles(colorName, color, lineColor);
  // A flashcard's picture keeps the frame that a highlight around it has.
  const frame =
    color === 'transparent'
      ? ''
      : `:is(.annotation-image${highlight} img, .annotation-video${highlight} > [data-media]) { outline-color: ${color}; }`;
  return `
${highlight} {
  background-color: ${tiles ? 'inherit' : tint};
  background-image: ${tiles?.join(', ') ?? 'none'};
  background-size: contain, auto;
  background-position: right bottom, right bottom;
  background-repeat: repeat, repeat-x;
  padding-bottom: 3px;
}
.hideAnnotation ${highlight} {
  background-color: inherit;
  background-image: none;
  pointer-events: none;
}
${highlight}:is(.annotation-image, .annotation-video) {
  background-color: ${tint};
  background-image: none;
  padding-bottom: initial;
}
${frame}`;
}

function handleRules(theme: Theme): string {
  const { iconBgColor, iconTextColor } = AnnotationConstants.annotationIconColors[theme];
  const icons = createIcons(iconTextColor);
  // Some pages of a book have a ground of their own: a rim keeps the icons apart from any.
  const rim = `drop-shadow(0 0 1px ${iconBgColor})`;
  return `
.annotatorIcon {
  filter: ${rim} ${rim};
}
.annotatorHandle.hover {
  background-color: ${iconBgColor};
}
.annotatorHandle.hover:is(.multiNotes, .multiFlashcards)::before {
  color: ${iconTextColor};
  background-color: ${iconBgColor};
}
.annotatorNoteIcon,
.annotatorNoteHandle.shared.multiNotes .annotatorNoteIcon {
  background-image: ${icons.note};
}
.annotatorStudyIcon {
  background-image: ${icons.study};
}
.annotatorNoteHandle.shared .annotatorNoteIcon {
  background-image: ${icons.shared};
}`;
}
