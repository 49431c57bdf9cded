import {
  parseAnswer,
  parseAnswers,
  parseAnswersWithOverlay,
  parseButton,
  parseConceptCheck,
  parseConceptChecks,
} from './conceptChecks.ts';
import { htmlspecialcharsDecode } from './htmlspecialcharsDecode.ts';
import type {
  AudioDescriptionNavigation,
  ChapterSection,
  Clip,
  ClipNavigation,
  InteractiveMarkup,
  MarkupAnnotate,
  MarkupAnnotation,
  MarkupNavigation,
  Notation,
} from './interactiveMarkup.ts';
import { firstChild, getElements, parseAttributes, parseEach, withoutGaps } from './markupElements.ts';
import { type MarkupElement, type MarkupNode, readMarkup } from './readMarkup.ts';

/** Reads the markup that makes a video interactive: its sections, questions, clips and notes. */
export const InteractiveMarkupParser = {
  parse,
  parseNavigation,
  parseAudioDescription,
  parseSections,
  parseSection,
  parseConceptChecks,
  parseConceptCheck,
  parseAnswers,
  parseAnswer,
  parseAnswersWithOverlay,
  parseButton,
  parseClips,
  parseClip,
  parseClipNav,
  parseAnnotations,
  parseAnnotation,
  parseAnnotates,
  parseAnnotate,
  parseNotations,
  parseNotation,
  getElements,
  parseAttributes,
  htmlspecialcharsDecode,
};

/** Nothing for a value that holds no navigation. */
function parse(value: unknown): InteractiveMarkup | undefined {
  if (typeof value !== 'string') return undefined;
  const markup = value.replaceAll(/<!--[\s\S]*?(?:-->|$)/g, '').replaceAll(/[\r\n]/g, '');
  const start = markup.indexOf('<navigation>');
  if (start < 0 || markup.indexOf('</navigation>') < start) return undefined;
  return parseNavigation(readMarkup(markup));
}

/** Where there are several navigations, members of a later one replace those of the earlier ones. */
function parseNavigation(nodes: readonly MarkupNode[]): InteractiveMarkup {
  const navigation: MarkupNavigation = {};
  for (const element of getElements('navigation', nodes) ?? []) {
    Object.assign(
      navigation,
      parseRendition(element),
      withoutGaps<MarkupNavigation>({
        audioDescription: parseAudioDescription(element),
        clipnav: parseClipNav(element),
        annotations: parseAnnotations(element),
        annotates: parseAnnotates(element),
        backs: getElements('back', element.children)?.map(parseButton),
      }),
    );
  }
  return { navigation };
}

function parseAudioDescription(navigation: MarkupElement): AudioDescriptionNavigation | undefined {
  const element = firstChild('audiodescription', navigation);
  return element && parseRendition(element);
}

function parseSections(element: MarkupElement): ChapterSection[] | undefined {
  if (element.children.length === 0) return undefined;
  const sections = (getElements('section', element.children) ?? []).flatMap(
    (section) => parseSection(section) ?? [],
  );
  let nextStart: string | undefined;
  for (const section of sections.toReversed()) {
    if (nextStart !== undefined) section.endtimestamp = nextStart;
    nextStart = section.timestamps?.[0] ?? nextStart;
  }
  return sections;
}

function parseSection(element: MarkupElement): ChapterSection | undefined {
  if (element.tagName !== 'section' || element.children.length === 0) return undefined;
  const { name } = parseAttributes(['name'], element);
  return withoutGaps<ChapterSection>({
    name: htmlspecialcharsDecode(name),
    description: firstChild('description', element)?.innerText || undefined,
    timestamps: getElements('time', element.children)?.map(({ innerText }) => innerText),
  });
}

function parseClips(element: MarkupElement): Clip[] | undefined {
  return parseEach('clip', element, parseClip);
}

function parseClip(element: MarkupElement): Clip | undefined {
  if (element.tagName !== 'clip') return undefined;
  return withoutGaps<Clip>({
    ...parseAttributes(['name', 'id'], element),
    in: firstChild('in', element)?.innerText || undefined,
    out: firstChild('out', element)?.innerText || undefined,
  });
}

function parseClipNav(navigation: MarkupElement): ClipNavigation | undefined {
  const element = firstChild('clipnav', navigation);
  if (!element) return undefined;
  return withoutGaps<ClipNavigation>({
    ...parseAttributes(['videoWidth', 'videoHeight'], element),
    pauseTimes: getElements('pauseTime', element.children)?.map(
      ({ attributes }) => attributes.starttime ?? '',
    ),
    buttons: getElements('button', element.children)?.map(parseButton),
  });
}

function parseAnnotations(element: MarkupElement): MarkupAnnotation[] | undefined {
  return parseEach('annotation', element, parseAnnotation);
}

function parseAnnotation(element: MarkupElement): MarkupAnnotation | undefined {
  if (element.tagName !== 'annotation' || element.children.length === 0) return undefined;
  const note = firstChild('note', element);
  return withoutGaps<MarkupAnnotation>({
    ...parseAttributes(['x', 'y', 'height', 'width'], element),
    note: note && parseAttributes(['text', 'x', 'y', 'width', 'height', 'starttime', 'endtime'], note),
  });
}

function parseAnnotates(element: MarkupElement): MarkupAnnotate[] | undefined {
  return parseEach('annotate', element, parseAnnotate);
}

function parseAnnotate(element: MarkupElement): MarkupAnnotate | undefined {
  if (element.tagName !== 'annotate') return undefined;
  return parseAttributes(['x', 'y', 'height', 'width', 'link', 'target', 'starttime', 'endtime'], element);
}

function parseNotations(element: MarkupElement): Notation[] | undefined {
  const notations = firstChild('notations', element);
  return notations && parseEach('notation', notations, parseNotation);
}

function parseNotation(element: MarkupElement): Notation | undefined {
  if (element.tagName !== 'notation') return undefined;
  return withoutGaps<Notation>({
    ...parseAttributes(['starttime', 'endtime'], element),
    text: firstChild('text', element)?.innerText || undefined,
  });
}

/** What the main rendition and the one with audio description both have. */
function parseRendition(element: MarkupElement): AudioDescriptionNavigation {
  return withoutGaps<AudioDescriptionNavigation>({
    sections: parseSections(element),
    conceptchecks: parseConceptChecks(element),
    clips: parseClips(element),
    notations: parseNotations(element),
  });
}
