import { typesetMath } from '@velmora/framework/math';

import { mendMath } from './mathMarkup.ts';
import { addRules } from './pageRules.ts';

const OPS = 'http://www.idpf.org/2007/ops';
/** Languages that the browser draws inside a page. */
const DRAWN = [
  'http://www.w3.org/1998/Math/MathML',
  'http://www.w3.org/2000/svg',
  'http://www.w3.org/1999/xhtml',
];

/** The browser draws MathML, but for a part of it; TeX needs the engine, unless the page brings its own. */
export async function typesetPage(page: Document): Promise<void> {
  const { body, defaultView: view } = page;
  chooseVersions(page);
  mendMath(page);
  if (!body || (view && 'MathJax' in view) || !/\\\(|\\\[/.test(body.textContent)) return;
  try {
    await typesetMath(body);
    const styles = document.getElementById('MJX-CHTML-styles') as HTMLStyleElement | null;
    addRules(page, [...(styles?.sheet?.cssRules ?? [])].map(({ cssText }) => cssText).join('\n'));
  } catch (error) {
    console.warn('Formulas of a page stay as they are written:', error);
  }
}

/** Older books offer a part of the text in several languages of markup; the first that can be drawn is shown. */
function chooseVersions(page: Document): void {
  const choices = [...page.getElementsByTagNameNS(OPS, 'switch')];
  for (const { children } of choices) {
    const shown = [...children].find(
      (version) =>
        version.localName === 'default' || DRAWN.includes(version.getAttribute('required-namespace') ?? ''),
    );
    shown?.setAttribute('data-shown', '');
  }
  if (choices.length === 0) return;
  addRules(page, `@namespace epub url(${OPS}); epub|switch > :not([data-shown]) { display: none }`);
}
