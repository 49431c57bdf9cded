import { expect, test } from 'vitest';

import '../core/core.css';
import { cleanMarkup } from './cleanMarkup.ts';

test.each([
  { name: 'scripts', markup: '<p>a<script>b()</script></p>', clean: '<p>a</p>' },
  { name: 'event attributes', markup: '<img src="a.png" onerror="b()">', clean: '<img src="a.png">' },
  { name: 'script addresses', markup: '<a href="java\tscript:b()">a</a>', clean: '<a>a</a>' },
  { name: 'other schemes', markup: '<a href="file:///etc/passwd">a</a>', clean: '<a>a</a>' },
  { name: 'page-wide styles', markup: '<i>a</i><style>*{display:none}</style>', clean: '<i>a</i>' },
  {
    name: 'forms, which would lead the window elsewhere',
    markup: '<form action="https://example.org"><input type="password"><button>Sign in</button></form>',
    clean: '<input type="password"><button>Sign in</button>',
  },
  {
    name: 'ways for links to take the place of the window',
    markup: '<a href="https://example.org" target="_top">a</a><map><area href="https://example.org"></map>',
    clean:
      '<a href="https://example.org" target="_blank">a</a><map><area href="https://example.org" target="_blank"></map>',
  },
  {
    name: 'the same ways in drawings',
    markup: '<svg><a xlink:href="https://example.org" target="_self"><text>a</text></a></svg>',
    clean: '<svg><a xlink:href="https://example.org" target="_blank"><text>a</text></a></svg>',
  },
  {
    name: 'what would lie over the window',
    markup:
      '<b style="position: fixed; inset: 0; transform: scale(90)">a</b><i class="velmora-1x b">b</i><dialog open>c</dialog><p popover>d</p>',
    clean: '<b style="inset: 0px;">a</b><i class="b">b</i>c<p>d</p>',
  },
  { name: 'frames', markup: 'a<iframe src="b.html"></iframe>', clean: 'a' },
  {
    name: 'scripts in math',
    markup: '<math href="javascript:b()"><mi onclick="b()">x</mi><script>b()</script></math>',
    clean: '<math><mi>x</mi></math>',
  },
  {
    name: 'markup hidden in a formula note',
    markup:
      '<math><semantics><mi>x</mi><annotation-xml encoding="text/html"><img src="x" onerror="b()"></annotation-xml></semantics></math>',
    clean: '<math><semantics><mi>x</mi></semantics></math>',
  },
])('removes $name', ({ markup, clean }) => {
  expect(cleanMarkup(markup)).toBe(clean);
});

test.each([
  { name: 'links', markup: '<a href="https://example.org/a?b=1#c" target="_blank">a</a>' },
  { name: 'relative links', markup: '<a href="../p2.xhtml#w3" target="_blank">a</a>' },
  {
    name: 'MathML with its source',
    markup:
      '<math display="block"><semantics><msup superscriptshift="1ex"><mi>x</mi><mn>2</mn></msup><annotation encoding="application/x-tex">x^2</annotation></semantics></math>',
  },
  {
    name: 'compiled math',
    markup:
      '<span class="mathml-expression"><span data-mathml="&lt;math&gt;&lt;mi&gt;x&lt;/mi&gt;&lt;/math&gt;">x</span></span>',
  },
])('keeps $name', ({ markup }) => {
  const [before, after] = [markup, cleanMarkup(markup)].map(
    (text) => new DOMParser().parseFromString(text, 'text/html').body,
  );
  expect(after!.isEqualNode(before!)).toBe(true);
});

test("shows the book's own pictures", () => {
  expect(cleanMarkup('<img src="app://localhost/OPS/a.png"><img src="file:///home/u/b.png">')).toBe(
    '<img src="/book/OPS/a.png"><img src="/files/home/u/b.png">',
  );
});

test('keeps no class by which a text would leave its place', () => {
  const rules = [...document.styleSheets].flatMap((sheet) => [...sheet.cssRules]);
  const lifting = rules.filter(
    (rule) => rule instanceof CSSStyleRule && /absolute|fixed/.test(rule.style.position),
  ) as CSSStyleRule[];
  const classes = lifting.flatMap(({ selectorText }) => selectorText.match(/(?<=\.)[\w-]+/g) ?? []);
  expect(classes).toContain('popup-overlay');
  expect(cleanMarkup(`<i class="${classes.join(' ')} term">a</i>`)).toBe('<i class="term">a</i>');
});
