import { typesetMath } from '@velmora/framework/math';

import { mendMath } from './mathMarkup.ts';

/** The browser draws MathML, but for a part of it; TeX needs the engine, unless the page brings its own. */
export async function typesetPage(page: Document): Promise<void> {
  const { body, defaultView: view } = page;
  mendMath(page);
  if (!body || (view && 'MathJax' in view) || !/\\\(|\\\[/.test(body.textContent)) return;
  try {
    await typesetMath(body);
    const styles = document.getElementById('MJX-CHTML-styles') as HTMLStyleElement | null;
    const copy = page.createElementNS('http://www.w3.org/1999/xhtml', 'style');
    copy.textContent = [...(styles?.sheet?.cssRules ?? [])].map(({ cssText }) => cssText).join('\n');
    (page.head ?? body).append(copy);
  } catch (error) {
    console.warn('Formulas of a page stay as they are written:', error);
  }
}
