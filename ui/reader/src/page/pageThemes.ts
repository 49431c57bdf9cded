import type { ReaderThemeName } from '@velmora/framework/theme';

import { addRules } from './pageRules.ts';
import { RAISED, raisePictures } from './raisePictures.ts';

interface Colouring {
  /** What is done to the whole page, and what takes it back for its pictures. */
  page: string;
  picture: string;
  /** Thumb and track, which no filter reaches. */
  scrollBar: string;
}

/** How much of red, green and blue a sheet of old paper gives back. */
const PAPER = [0.97, 0.925, 0.83];

const SVG = 'http://www.w3.org/2000/svg';
const STYLE_ID = 'reader-theme';
const TOP = 2 ** 31 - 1;

const COLOURINGS: Record<Exclude<ReaderThemeName, 'default'>, Colouring> = {
  dark: {
    page: 'invert(1) hue-rotate(180deg) contrast(0.86)',
    picture: 'contrast(1.163) hue-rotate(180deg) invert(1)',
    scrollBar: '#5d6367 #131313',
  },
  sepia: {
    page: 'url(#reader-paper)',
    picture: 'url(#reader-paper-back)',
    scrollBar: '#b9a98a #f7ecd4',
  },
};

/** For pages that are pictures of print, which can only be coloured as one. */
export const PICTURE_PAGE_FILTERS: Record<ReaderThemeName, string> = {
  default: 'none',
  dark: COLOURINGS.dark.page,
  // White becomes the paper of other sepia pages.
  sepia: 'brightness(0.866) sepia(0.34)',
};

/** A tint that leaves black letters on white easy to read is lost on a dark page. */
const DARK_SELECTION = 'html ::selection { background: rgb(60 190 225 / 60%) }';

/** Those of wide tables and listings are turned around with them. */
const INNER_SCROLL_BARS = 'body { scrollbar-color: auto }';

/**
 * The other colours of highlights are dark at first, and bright where the page is turned around. Yellow is the other
 * way round: there it begins as a brown.
 */
const DARK_YELLOW = `html .annotator-hl.color-0 {
      background-image: linear-gradient(rgb(138 106 0 / 20%) 0 0), linear-gradient(#7a5a00 0 0);
      background-size: auto, auto 2px;
    }`;

/** The signs on the reader's own buttons are as much text as these. */
const DRAWINGS = 'body svg:not(svg svg, .lucide, .velmora-component svg)';

/** Marks objects in whose place their own words and pictures are seen. */
const REPLACED = 'data-replaced';

const PICTURES = `img, video, picture:not(:has(img)), object:not([${REPLACED}]), embed, iframe, canvas`;

/** A player that is dark on every page would be the brightest thing on a dark one. */
const DARK_PLAYERS = '[class*="-new-audio-player-theme"]';

/** Films with their controls, and the pictures behind which they wait. */
const FILMS = ':is(.video-embedded-container, .video-content, .video-page-label-v1)';

/** Menus, tooltips and the signs of notes, which the reader lays over pages. */
const FLOATING = 'body > :is(.MuiPopper-root, .MuiModal-root), .annotatorHandleContainer';

/** Drawings, words over a picture and light ones on a dark ground have their colours: they are dimmed, not turned around. */
const DIMMED = 'brightness(0.85)';

/**
 * Colours a page as a whole, so that whatever colours its author chose keep their contrasts. Pictures and films stay
 * as they are; a drawing without a ground gets the white one that it was made for.
 */
export function setPageTheme(page: Document, theme: ReaderThemeName, signal: AbortSignal): void {
  const { style: rootStyle } = page.documentElement;
  page.getElementById(STYLE_ID)?.remove();
  page.getElementById('reader-paper-filters')?.remove();
  for (const name of ['filter', 'scrollbar-color']) rootStyle.removeProperty(name);
  if (theme === 'default') return;
  if (theme === 'dark' && (!page.body || isPainted(page) || isWrittenInLight(page))) {
    if (!page.body) rootStyle.background ||= '#fff';
    else if (!hasGround(page)) addRules(page, 'html { background: #fff }', STYLE_ID);
    rootStyle.filter = DIMMED;
    rootStyle.scrollbarColor = COLOURINGS.dark.scrollBar;
    return;
  }
  if (!page.body) return;
  for (const object of page.querySelectorAll('object')) object.toggleAttribute(REPLACED, isReplaced(object));
  const { page: filter } = COLOURINGS[theme];
  if (theme === 'sepia') page.documentElement.append(drawPaperFilters(page));
  const wholePage = theme === 'dark' ? coverPage(filter) : filterPage(filter);
  addRules(page, writeRules(page, theme, wholePage), STYLE_ID);
  if (theme === 'dark') raisePictures(page, `${PICTURES}, ${DRAWINGS}, ${FILMS}`, FLOATING, signal);
}

/**
 * The rules of a theme for a page that runs scripts of its own, out of the reader's reach. What it needs is seen from
 * its plain page, which has the theme already.
 */
export function writeRunningTheme(plain: Document, theme: ReaderThemeName): string {
  if (theme === 'default' || !plain.body) return '';
  const { filter } = plain.documentElement.style;
  if (theme === 'dark' && !filter) {
    // What a script draws mostly has no ground: black lines would be lost if they stayed black.
    return `${writeRules(plain, theme, filterPage(COLOURINGS.dark.page))} canvas { filter: none }`;
  }
  return `html { background: ${findGround(plain)} } ${filterPage(filter || PICTURE_PAGE_FILTERS[theme])}`;
}

function writeRules(page: Document, theme: Exclude<ReaderThemeName, 'default'>, wholePage: string): string {
  const { picture, scrollBar } = COLOURINGS[theme];
  return `
    html { background: ${findGround(page)}; scrollbar-color: ${scrollBar} }
    ${wholePage}
    ${theme === 'dark' ? DARK_SELECTION + DARK_YELLOW + INNER_SCROLL_BARS : ''}
    ${PICTURES}, ${DRAWINGS}, ${DARK_PLAYERS}, ${FILMS} { filter: ${picture} }
    ${FILMS} :is(${PICTURES}) { filter: none }
    /* What fills the screen lies above the page and its filter. */
    :fullscreen, :fullscreen * { filter: none !important }
    ${theme === 'dark' ? `img, iframe, ${DRAWINGS} { background-color: #fff }` : ''}`;
}

/** Colours no more than the root's box: a short page fills its window. */
function filterPage(filter: string, root = 'html'): string {
  return `${root} { filter: ${filter}; min-width: 100%; min-height: 100vh; box-sizing: border-box }`;
}

/**
 * Strong colours that a filter took from a picture no other filter gives back. So a dark page lies under a cover that
 * turns it around, and its pictures lie upon the cover, wherever they can. Without a graphics card such a page is slow
 * to scroll: one that has nothing to raise gets the filter.
 */
function coverPage(filter: string): string {
  const covered = `html:has([${RAISED}])`;
  return `
    ${filterPage(filter, `html:not(:has([${RAISED}]))`)}
    ${covered}::after {
      content: '';
      position: fixed;
      inset: -1px;
      z-index: ${TOP - 2};
      pointer-events: none;
      backdrop-filter: ${filter};
    }
    [${RAISED}] { z-index: ${TOP - 1} !important; filter: none !important; mix-blend-mode: normal !important }
    [${RAISED}='static'] { position: relative !important; inset: auto !important }
    [${RAISED}] :is(${PICTURES}, ${DRAWINGS}, ${DARK_PLAYERS}, ${FILMS}) { filter: none !important }
    ${covered} :is(${FLOATING}) { z-index: ${TOP} !important; filter: ${filter} }`;
}

/** Whether the browser can't show an object, and shows the words and pictures within it instead. */
function isReplaced(object: Element): boolean {
  const contents = object.ownerDocument.createRange();
  contents.selectNodeContents(object);
  return contents.getClientRects().length > 0;
}

/** Whether a picture fills most of a page that has something else on it as well. */
function isPainted(page: Document): boolean {
  const { clientWidth, clientHeight, scrollHeight } = page.documentElement;
  if (scrollHeight > clientHeight + 1 || !page.body.textContent.trim()) return false;
  return [...page.querySelectorAll('img, svg:not(svg svg)')].some((picture) => {
    const { width, height } = picture.getBoundingClientRect();
    return width * height > 0.6 * clientWidth * clientHeight;
  });
}

const LETTERS = 2000;

/** Whether most of a page's first letters are lighter than a middle grey. */
function isWrittenInLight(page: Document): boolean {
  const texts = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT);
  let letters = 0;
  let light = 0;
  while (letters < LETTERS && texts.nextNode()) {
    const { length } = texts.currentNode.nodeValue!.trim();
    const { color } = getComputedStyle(texts.currentNode.parentElement!);
    const [red = 0, green = 0, blue = 0] = color.match(/[\d.]+/g)?.map(Number) ?? [];
    letters += length;
    if (color.startsWith('rgb') && 0.3 * red + 0.59 * green + 0.11 * blue > 127) light += length;
  }
  return light > letters / 2;
}

/** Without one the dark window would show behind words that were written for white paper. */
function hasGround(page: Document): boolean {
  return [page.documentElement, page.body].some((part) => {
    const { backgroundColor, backgroundImage } = getComputedStyle(part);
    return isSeen(backgroundColor) || backgroundImage !== 'none';
  });
}

/** The page's own ground covers the window only as long as the root has none. */
function findGround(page: Document): string {
  const grounds = [page.documentElement, page.body].map((part) => getComputedStyle(part).backgroundColor);
  return grounds.find(isSeen) ?? '#fff';
}

/** Whether a ground of this colour, as the browser tells it, can be seen. */
export function isSeen(color: string): boolean {
  return !/^rgba\(.*, 0\)$/.test(color);
}

/** Filters are found in the page itself. Outside of the body they change no place that is stored. */
function drawPaperFilters(page: Document): Element {
  const drawing = page.createElementNS(SVG, 'svg');
  drawing.id = 'reader-paper-filters';
  drawing.setAttribute('style', 'position: absolute; width: 0; height: 0');
  drawing.append(
    drawFilter(page, 'reader-paper', PAPER),
    drawFilter(
      page,
      'reader-paper-back',
      PAPER.map((part) => 1 / part),
    ),
  );
  return drawing;
}

function drawFilter(page: Document, id: string, [red, green, blue]: number[]): Element {
  const filter = page.createElementNS(SVG, 'filter');
  filter.id = id;
  filter.setAttribute('color-interpolation-filters', 'sRGB');
  const matrix = page.createElementNS(SVG, 'feColorMatrix');
  matrix.setAttribute('values', `${red} 0 0 0 0  0 ${green} 0 0 0  0 0 ${blue} 0 0  0 0 0 1 0`);
  filter.append(matrix);
  return filter;
}
