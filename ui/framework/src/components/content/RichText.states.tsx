import type { ComponentStates } from '../componentStates.ts';
import { RichText } from './RichText.tsx';
import { formatContentToHtml, textFromContent } from './textFromContent.tsx';

const PICTURE =
  "data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg'><circle cx='20' cy='20' r='18' fill='teal'/></svg>";

const styledText = formatContentToHtml({
  text: 'The area of a circle is not its circumference , which many confuse.',
  textsemantics: [
    { type: 'strong', charStart: 4, charEnd: 19 },
    { type: 'emphasis', charStart: 14, charEnd: 19 },
    { type: 'cite', charStart: 28, charEnd: 44 },
  ],
  mathml: [
    {
      charAt: 46,
      xml: '<math><mn>2</mn><mi>π</mi><mi>r</mi></math>',
    },
  ],
  images: [{ imagedata: { path: PICTURE, width: 40, height: 40, alttext: 'A circle' } }],
});

export const componentStates: ComponentStates = {
  component: 'RichText',
  states: {
    markup: () => <RichText markup="Plain text with <b>bold</b> and <i>italic</i> words." />,
    'styled ranges, formula and picture': () => <RichText markup={styledText} isMath />,
    'three notations': () => (
      <RichText
        markup="TeX \(\frac{a}{b}\), AsciiMath \$$sqrt(x^2+y^2)\$$ and MathML <math><msup><mi>e</mi><mi>x</mi></msup></math>."
        isMath
      />
    ),
    'faulty formula': () => <RichText markup="This one \(\frac{a}\) stays readable." isMath />,
    'content of several parts': () =>
      textFromContent([
        { type: 'text', text: 'Energy: ' },
        { type: 'paragraph', content: [{ type: 'mathml', text: '\\(E = mc^2\\)' }] },
      ]),
  },
};
