/*
 * Runs formulas through mendMath in a browser and judges them by what can be read and measured:
 * the text that is left, the computed borders and where the numbers stand. Each test hands
 * showMath the inside of a formula and inspects the math element that comes back. They share one
 * document, so each formula takes the place of the one before.
 */
import { expect, test } from 'vitest';

import { mendMath } from './mathMarkup.ts';

/**
 * Parsing through innerHTML puts the elements into the MathML namespace, by which mendMath finds
 * them. The math element itself has no writer and stays, but its children may be replaced, so look
 * them up afterwards.
 */
function showMath(formula: string): Element {
  document.body.innerHTML = `<math>${formula}</math>`;
  mendMath(document);
  return document.querySelector('math')!;
}

// Of the separators "; ,", the first goes before b, the second before c, and d takes the last
// again. A missing close attribute gives ")", hence "[(x))" for the nested case.
test.each([
  { name: 'brackets', formula: '<mi>f</mi><mfenced><mi>x</mi></mfenced>', text: 'f(x)' },
  {
    name: 'bars',
    formula: '<mfenced open="|" close="|"><mi>A</mi></mfenced><mo>=</mo><mn>3</mn>',
    text: '|A|=3',
  },
  {
    name: 'separators, the last of which is repeated',
    formula: '<mfenced separators="; ,"><mi>a</mi><mi>b</mi><mi>c</mi><mi>d</mi></mfenced>',
    text: '(a;b,c,d)',
  },
  {
    name: 'brackets within brackets',
    formula: '<mfenced open="["><mfenced><mi>x</mi></mfenced></mfenced>',
    text: '[(x))',
  },
  {
    name: 'letters of other alphabets, the older ones among them',
    formula: `<mi mathvariant="double-struck">R</mi><mi mathvariant="script">A</mi>
      <mstyle mathvariant="bold"><mi>v</mi><mn>1</mn><mi>α</mi><mi mathvariant="normal">d</mi></mstyle>`,
    text: 'ℝ𝒜𝐯𝟏𝛂d',
  },
  {
    name: 'a fraction on one line',
    formula: '<mfrac bevelled="true"><mn>1</mn><mn>2</mn></mfrac>',
    text: '1/2',
  },
  { name: 'one side alone', formula: '<mfenced open="{" close=""><mi>x</mi></mfenced>', text: '{x' },
])('writes $name', ({ formula, text }) => {
  expect(showMath(formula).textContent.replaceAll(/\s/g, '')).toBe(text);
});

test('brackets grow with what they hold, and keep the id that links lead to', async () => {
  const math = showMath(
    '<mfenced id="m"><mtable><mtr><mtd><mn>1</mn></mtd></mtr><mtr><mtd><mn>2</mn></mtd></mtr></mtable></mfenced>',
  );
  const [open, content] = math.querySelector('#m')!.children;
  const heightOf = (element?: Element) => element?.getBoundingClientRect().height ?? 0;
  // The bracket may grow only once the font has arrived, so its height is measured until it fits.
  await expect.poll(() => heightOf(open)).toBeGreaterThan(heightOf(content) * 0.9);
});

test('draws frames, strikes and long divisions', () => {
  const math = showMath(
    `<menclose notation="box updiagonalstrike"><mi>x</mi></menclose>
    <mlongdiv><mn>3</mn><mn>435</mn><mn>1305</mn><msgroup><msrow><mn>12</mn></msrow></msgroup></mlongdiv>`,
  );
  const style = getComputedStyle(math.querySelector('menclose')!);
  expect([style.borderTopWidth, style.borderLeftWidth]).toEqual(['1px', '1px']);
  expect(style.backgroundImage).toContain('linear-gradient');
  const top = (text: string) =>
    [...math.querySelectorAll('mn')].find(({ textContent }) => textContent === text)!.getBoundingClientRect()
      .top;
  expect(top('435')).toBeLessThan(top('1305'));
  // A precision of -1 allows a difference of less than 5 pixels between divisor and dividend,
  // which share a row.
  expect(top('3')).toBeCloseTo(top('1305'), -1);
  expect(top('12')).toBeGreaterThan(top('1305'));
});

test('sets a table as the book says', () => {
  const math = showMath(`<mtable columnalign="left right" columnlines="none solid" rowlines="solid">
    <mtr><mtd><mn>1</mn></mtd><mtd><mn>2</mn></mtd><mtd><mn>3</mn></mtd></mtr>
    <mtr><mtd><mn>4</mn></mtd><mtd><mn>5</mn></mtd><mtd columnalign="center"><mn>6</mn></mtd></mtr></mtable>`);
  const cells = [...math.querySelectorAll('mtd')].map((cell) => {
    const { textAlign, borderRightWidth, borderBottomWidth } = getComputedStyle(cell);
    return [textAlign, borderRightWidth, borderBottomWidth].join(' ');
  });
  // The last value, "right", also counts for the third column, until the cell of 6 overrides it.
  // No line follows the last cell of a row or the last row.
  expect(cells).toEqual([
    'left 0px 1px',
    'right 1px 1px',
    'right 0px 1px',
    'left 0px 0px',
    'right 1px 0px',
    'center 0px 0px',
  ]);
});

test('writes the numbers of a sum under each other', async () => {
  const math = showMath(
    '<mstack><mn>424</mn><msrow><mo>+</mo><mn>33</mn></msrow><msline/><mn>457</mn></mstack>',
  );
  const measure = () => [...math.querySelectorAll('mn')].map((number) => number.getBoundingClientRect());
  // The font is fetched when something is drawn with it.
  measure();
  await document.fonts.ready;
  const places = measure();
  expect(new Set(places.map(({ right }) => Math.round(right))).size).toBe(1);
  expect(places.map(({ top }) => top)).toEqual(places.map(({ top }) => top).toSorted((a, b) => a - b));
});
