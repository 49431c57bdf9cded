import { cleanMarkup } from '../content/cleanMarkup.ts';
import { unEscapeHtml, writeMarkup } from '../content/markupText.ts';
import { isMathEngineRequested, loadMathEngine } from './mathEngine.ts';
import { typesetMath } from './typesetMath.ts';

interface OlderEngine {
  Hub?: { processSectionDelay: number };
}

/** A closing tag, or one that needs none. */
const ESCAPED_TAG =
  /&(?:amp;)?lt;(?:\/[a-z][\w:-]*\s*|[a-z][^&<>]*\/|(?:br|hr|img|wbr)\b[^<>]*?)&(?:amp;)?gt;/i;
const ESCAPED_ENTITY = /&amp;(?=#?\w+;)/g;

/** Typesetting for components: a failure leaves the text readable and is never theirs to handle. */
export const MathUtil = {
  async loadMathJax(): Promise<void> {
    console.debug(
      isMathEngineRequested() ? 'The math engine is already loaded.' : 'Loading the math engine.',
    );
    await loadMathEngine().catch(reportFailure);
  },

  /** Typesets the element once the engine is there. */
  async processMath(element?: Element | null): Promise<void> {
    if (!element) return this.loadMathJax();
    await typesetMath(element).catch(reportFailure);
  },

  /** Takes an element or a component's reference to it. */
  async renderMath(target: Element | { current: Element | null } | null): Promise<void> {
    const element = target && 'current' in target ? target.current : target;
    if (!element) return;
    this.replaceMathML(element);
    await this.processMath(element);
  },

  /** Turns escaped markup of the innermost elements back into markup. */
  replaceMathML(node: Element): void {
    if (node.children.length > 0) {
      for (const child of node.children) this.replaceMathML(child);
    } else if (ESCAPED_TAG.test(node.innerHTML)) {
      writeMarkup(node, cleanMarkup(unEscapeHtml(node.innerHTML)));
    } else if (node.innerHTML.search(ESCAPED_ENTITY) >= 0) {
      // Without a tag a "<" is the formula's own, which must stay escaped.
      writeMarkup(node, node.innerHTML.replace(ESCAPED_ENTITY, '&'));
    }
  },

  unEscapeHtml,

  /** Lets the caller have an element typeset again: every run starts afresh, once the engine is there. */
  async rerenderMath(_element: Element): Promise<void> {
    if (!isMathEngineRequested()) await this.loadMathJax();
  },

  /** Concerns engines of the older generation only. */
  setDelay(milliseconds: number): void {
    const { Hub } = (window.MathJax ?? {}) as OlderEngine;
    if (Hub) Hub.processSectionDelay = milliseconds;
  },
};

function reportFailure(error: unknown): void {
  console.warn('Formulas stay as they are written:', error);
}
