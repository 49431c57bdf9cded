import { MATH_ENGINE } from './mathEngineSource.ts';
import { CONTENT_MATH, type MathNotation } from './mathNotation.ts';

type TextNode = [node: Node, length: number];

/** What the engine reads from the page when its script starts. */
export function engineConfiguration() {
  return {
    loader: {
      paths: { mathjax: MATH_ENGINE.folder },
      load: [
        '[tex]/mhchem',
        '[tex]/mathtools',
        '[tex]/noerrors',
        'input/tex',
        'input/asciimath',
        'output/chtml',
        'ui/safe',
      ],
      // By itself the engine only logs that a part is missing, and never becomes ready.
      failed: (error: Error) => (window.MathJax as StartingEngine).startup.promiseReject(error),
    },
    tex: {
      ...delimiterOptions(CONTENT_MATH).tex,
      packages: { '[+]': ['mhchem', 'mathtools', 'noerrors'] },
      macros: { prescript: ['{}^{#1}_{#2}', 2] },
    },
    asciimath: delimiterOptions(CONTENT_MATH).asciimath,
    chtml: { fontURL: `${MATH_ENGINE.folder}/output/chtml/fonts/woff-v2` },
    options: {
      skipHtmlTags: { '[+]': ['mjx-container'] },
      menuOptions: { settings: { inTabOrder: false } },
    },
    startup: {
      typeset: false,
      ready() {
        const { startup, _ } = window.MathJax as StartingEngine;
        _.handlers.html.HTMLDocument.HTMLDocument.prototype.findPosition = findPosition;
        startup.defaultReady();
      },
    },
  };
}

interface StartingEngine {
  startup: { defaultReady(): void; promiseReject(error: Error): void };
  _: {
    handlers: {
      html: { HTMLDocument: { HTMLDocument: { prototype: { findPosition: typeof findPosition } } } };
    };
  };
}

/** What differs between notations in the engine's configuration of its inputs. */
export function delimiterOptions({ texInline, texDisplay, asciiMath }: MathNotation) {
  return {
    tex: { inlineMath: texInline, displayMath: texDisplay },
    asciimath: { delimiters: asciiMath },
  };
}

/**
 * Finds the text node of a delimiter and, in `i`, its place among the page's formulas: the engine's own
 * routine gives all formulas of a paragraph one place, which mixes up the order of its notations.
 */
function findPosition(run: number, offset: number, delim: string, nodes: TextNode[][]) {
  const runNodes = nodes[run] ?? [];
  const step = 1 / (runNodes.length || 1);
  let remaining = offset;
  let place = run;
  for (const [node, length] of runNodes) {
    if (node.nodeType === Node.TEXT_NODE && remaining <= length) {
      return { i: place, node, n: Math.max(remaining, 0), delim };
    }
    remaining -= length;
    place += step;
  }
  return { i: place, node: null, n: 0, delim };
}
