import { expect, test } from 'vitest';

import { toSpeakableMath } from './toSpeakableMath.ts';

test.each([
  ['x^2 + y^2 = z^2', 'x squared plus y squared equals z squared'],
  [String.raw`\frac{1}{2}`, '1 over 2'],
  [String.raw`$\frac{1}{2}$`, '1 over 2'],
  [String.raw`\sqrt{x} - 1`, 'square root of x minus 1'],
  ['3x=6', '3 x equals 6'],
  ['10^{3}', '10 cubed'],
  ['10^{12}', '10 to the power 12'],
  ['e^{-x}', 'e to the power -x'],
  ['a_{1}', 'a sub 1'],
  [String.raw`$$\textbf{v}$$`, 'v'],
  ['<math alttext="x^2"><mi>x</mi></math> is even', 'x squared is even'],
  ['<math><mi>x</mi></math> &lt; 1', 'x < 1'],
  ['<math alttext="x &lt; 1"><mi>x</mi></math> or <b>y</b>', 'x < 1 or y'],
  [String.raw`\frac{a_{1}}{\sqrt{b}} and \frac{1}`, 'a sub 1 over square root of b and 1'],
  [String.raw`\lambda \approx 3`, 'lambda is approximately 3'],
  [String.raw`c = 3\times10^8\,\mathrm{m}`, 'c equals 3 times 10 to the power 8 m'],
  [
    String.raw`\vec{F}_1 = \sqrt[3]{x_\alpha} at 90^\circ`,
    'F sub 1 equals root 3 of x sub alpha at 90 degrees',
  ],
  ['x < 5, or x > 7', 'x < 5, or x > 7'],
  ['', ''],
  [undefined, ''],
])('%s is read out as %s', (markup, speech) => {
  expect(toSpeakableMath(markup)).toBe(speech);
});
