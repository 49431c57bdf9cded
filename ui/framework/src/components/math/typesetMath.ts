import { quoteForPattern } from '../../platform/values/texts.ts';
import { isSafeLink } from '../content/cleanMarkup.ts';
import { delimiterOptions } from './engineConfiguration.ts';
import { type EngineDocument, type EngineInput, loadMathEngine, type MathEngine } from './mathEngine.ts';
import { CONTENT_MATH, type MathNotation } from './mathNotation.ts';

const documents = new Map<MathNotation, EngineDocument>();
/** The commands that texts define. They are for a text's own formulas, and the engine would keep them for all books. */
const definitions = new WeakMap<EngineDocument, Map<string, unknown>[]>();
let lastRun: Promise<unknown> = Promise.resolve();

/**
 * Typesets the formulas of the given elements, and of nothing else in the page, loading the engine if needed. Many
 * small elements take a fraction of the time when they are given together.
 */
export async function typesetMath(
  elements: Element | readonly Element[],
  notation: MathNotation = CONTENT_MATH,
): Promise<void> {
  const engine = await loadMathEngine();
  // The engine's font styles are shared: it does one run at a time.
  const run = lastRun.then(() => typeset(engine, [elements].flat(), notation));
  lastRun = run.catch(() => {});
  return run;
}

async function typeset(engine: MathEngine, elements: Element[], notation: MathNotation): Promise<void> {
  const document = documentFor(engine, notation);
  document.options.elements = elements;
  document.reset();
  try {
    await engine._.mathjax.mathjax.handleRetriesFor(() => document.render());
    // The window itself stays where it is.
    const links = elements.flatMap((element) => [...element.querySelectorAll('mjx-container a')]);
    for (const link of links) link.setAttribute('target', '_blank');
  } finally {
    document.clear();
    document.options.elements = null;
    // Restarts the numbering of equations.
    document.reset({ inputJax: [0] });
    for (const table of definitions.get(document) ?? []) table.clear();
  }
}

/** The engine keeps one record of the page for each notation. */
function documentFor(engine: MathEngine, notation: MathNotation): EngineDocument {
  const present = documents.get(notation);
  if (present) return present;
  const delimiters = delimiterOptions(notation);
  Object.assign(engine.config.tex, delimiters.tex);
  Object.assign(engine.config.asciimath, delimiters.asciimath);
  engine.startup.input = engine.startup.getInputJax();
  for (const input of engine.startup.input) {
    hideAsciiMath(input, notation);
    hideTypesetMath(input);
  }
  const document = engine.startup.getDocument();
  if (document.safe) {
    document.safe.filterMethods.filterURL = (_safe, address) => (isSafeLink(address) ? address : null);
  }
  documents.set(notation, document);
  definitions.set(document, findDefinitions(engine));
  return document;
}

/** Finds the tables in which the inputs that were made last keep their definitions. */
function findDefinitions({ _: { input } }: MathEngine): Map<string, unknown>[] {
  const { MapHandler } = input.tex.MapHandler;
  return ['Command', 'Delimiter', 'Environment'].flatMap(
    (kind) => MapHandler.getMap(`new-${kind}`)?.map ?? [],
  );
}

/** The signs around AsciiMath hold dollar signs, which TeX would read as its own. */
function hideAsciiMath({ findTeX }: EngineInput, { asciiMath }: MathNotation): void {
  if (!findTeX) return;
  const findMath = findTeX.findMath.bind(findTeX);
  const spans = asciiMath.map((signs) => signs.map(quoteForPattern).join('[^]*?'));
  const pattern = new RegExp(spans.join('|') || '$^', 'g');
  findTeX.findMath = (texts) =>
    findMath(texts.map((text) => text.replace(pattern, (span) => ' '.repeat(span.length))));
}

/** Typeset formulas hold a MathML copy for screen readers, which is no new formula. */
function hideTypesetMath({ findMathML }: EngineInput): void {
  if (!findMathML) return;
  const findMath = findMathML.findMath.bind(findMathML);
  findMathML.findMath = (element) =>
    findMath(element).filter(({ start }) => !start.node.closest('mjx-container'));
}
