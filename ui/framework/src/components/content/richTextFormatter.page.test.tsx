import { expect, test } from 'vitest';

import type { ContentRecord } from './richTextFormatter.ts';
import { formatContentToHtml } from './textFromContent.tsx';

const range = (type: string, charStart: number, charEnd: number) => ({ type, charStart, charEnd });
const formula = (charAt: number, name: string) => ({ charAt, xml: `<math><mi>${name}</mi></math>` });

test.each<{ name: string; content: ContentRecord | string | undefined; html: string }>([
  { name: 'nothing', content: undefined, html: '' },
  { name: 'a text', content: `a<b & "c" 'd'`, html: 'a&lt;b &amp; &quot;c&quot; &#039;d&#039;' },
  { name: 'a record without ranges', content: { text: 'a<b' }, html: 'a&lt;b' },
  {
    name: 'a range at the beginning',
    content: { text: 'bold<rest', textsemantics: [range('strong', 0, 3)] },
    html: '<b>bold</b>&lt;rest',
  },
  {
    name: 'unknown and inherited range types',
    content: { text: 'abc', textsemantics: [range('glow', 0, 0), range('constructor', 2, 2)] },
    html: '<span>a</span>b<span>c</span>',
  },
  {
    name: 'the later of two equal words',
    content: {
      text: 'the cat in the hat',
      textsemantics: [range('element-authoredtext', 0, 17), range('emphasis', 11, 13)],
    },
    html: '<p>the cat in <i>the</i> hat</p>',
  },
  {
    name: 'ranges within ranges, in any order',
    content: {
      text: 'abcdef',
      textsemantics: [range('subscript', 5, 5), range('emphasis', 2, 2), range('strong', 1, 3)],
    },
    html: 'a<b>b<i>c</i>d</b>e<sub>f</sub>',
  },
  {
    name: 'ranges that overlap',
    content: { text: 'abcdef', textsemantics: [range('strong', 0, 3), range('emphasis', 2, 4)] },
    html: '<b>ab<i>cd</i></b><i>e</i>f',
  },
  {
    name: 'ranges over the same characters',
    content: {
      text: 'ab',
      textsemantics: [range('strong', 0, 1), range('emphasis', 0, 1), range('code', 0, 1)],
    },
    html: '<b><code><i>ab</i></code></b>',
  },
  {
    name: 'formulas at one place',
    content: { text: 'abcd', mathml: [formula(3, 'x'), formula(3, 'y')] },
    html: 'abc<span><math><mi>x</mi></math><math><mi>y</mi></math></span>d',
  },
  {
    name: 'formulas within and after a range',
    content: {
      text: 'abcd',
      textsemantics: [range('strong', 0, 2)],
      mathml: [formula(4, 'y'), formula(1, 'x')],
    },
    html: '<b>a<span><math><mi>x</mi></math></span>bc</b>d<span><math><mi>y</mi></math></span>',
  },
  {
    name: 'hostile formulas',
    content: {
      text: 'a',
      mathml: [{ charAt: 0, xml: '<math><mi onclick="x()">x</mi></math><img src=x onerror=x()>' }],
    },
    html: '<span><math><mi>x</mi></math><img src="x"></span>a',
  },
  {
    name: 'pictures after the text',
    content: {
      text: 'ab',
      textsemantics: [range('strong', 1, 1)],
      images: [
        { imagedata: { path: 'a.png', width: 10, height: 20, alttext: "a 'cat'" } },
        { imagedata: { path: 'app://localhost/OPS/b.png' } },
      ],
    },
    html:
      "a<b>b</b><img class='inlineImageDefinition' src='a.png' width='10' height='20' alt='a &#039;cat&#039;'>" +
      "<img class='inlineImageDefinition' src='/book/OPS/b.png' alt=''>",
  },
])('formats $name', ({ content, html }) => {
  expect(formatContentToHtml(content)).toBe(html);
});
