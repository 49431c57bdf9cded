import { describe, expect, test } from 'vitest';

import { InteractiveMarkupParser } from './interactiveMarkupParser.ts';

const parse = (markup: string) =>
  InteractiveMarkupParser.parse(`<navigation>${markup}</navigation>`)?.navigation;

test('reads a whole navigation', () => {
  expect(
    parse(`<section name="Cells &amp; tissue"><description>What <b>cells</b> do</description>
<time>00:00:00</time><time>00:00:20</time></section>
<section name="No time"> </section>
<section name="Organs"><time>00:01:30</time></section>
<clip name="Intro" id="4"><in>00:00:05</in><out>00:00:15</out></clip>
<clipnav videoWidth="640" videoHeight="360"><pauseTime starttime="00:00:09"/><pauseTime/>
<button prop="Custom" xvalue="12" backbtnseektime="00:00:01"/></clipnav>
<annotation x="1" y="2"><note text="A &lt; B" width="30"/></annotation>
<annotate link="https://help.example/?a=1&amp;b=2" target="_blank"/>
<notations><notation starttime="00:00:02"><text>H<sub>2</sub>O</text></notation></notations>
<back seektime="00:00:03"/>
<audiodescription><section><time>00:00:07</time></section></audiodescription>`),
  ).toEqual({
    sections: [
      {
        name: 'Cells & tissue',
        description: 'What <b>cells</b> do',
        timestamps: ['00:00:00', '00:00:20'],
        endtimestamp: '00:01:30',
      },
      { name: 'No time', endtimestamp: '00:01:30' },
      { name: 'Organs', timestamps: ['00:01:30'] },
    ],
    clips: [{ name: 'Intro', id: '4', in: '00:00:05', out: '00:00:15' }],
    clipnav: {
      videoWidth: '640',
      videoHeight: '360',
      pauseTimes: ['00:00:09', ''],
      buttons: [{ prop: 'Custom', xvalue: '12', backbtnseektime: '00:00:01' }],
    },
    annotations: [{ x: '1', y: '2', note: { text: 'A &lt; B', width: '30' } }],
    annotates: [{ link: 'https://help.example/?a=1&amp;b=2', target: '_blank' }],
    notations: [{ starttime: '00:00:02', text: 'H<sub>2</sub>O' }],
    backs: [{ seektime: '00:00:03' }],
    audioDescription: { sections: [{ timestamps: ['00:00:07'] }] },
  });
});

describe('a concept check', () => {
  test.each([
    {
      name: 'is answered in words before shapes',
      inside:
        '<answer answer="&lt;i&gt;Yes" starttime="00:00:05" backbuttonseektime=""/><circle radius="3"/>',
      check: { answers: [{ answerLabel: '<i>Yes', starttime: '00:00:05' }] },
    },
    {
      name: 'is answered by the first kind of shape',
      inside: '<circle radius="3"/><rectangle xvalue="1" yvalue="2" height="9" starttime="00:00:05"/>',
      check: {
        answers: [{ starttime: '00:00:05', overlay: { rectangle: { x: '1', y: '2', height: '9' } } }],
      },
    },
    {
      name: 'takes its buttons for shapes where it has no others',
      inside: '<button xvalue="1" value="Back"/>',
      check: { answers: [{ overlay: { button: { x: '1' } } }], buttons: [{ xvalue: '1', value: 'Back' }] },
    },
  ])('$name', ({ inside, check }) => {
    expect(parse(`<conceptcheck mandatory="yes">${inside}</conceptcheck>`)?.conceptchecks).toEqual([
      { mandatory: 'yes', ...check },
    ]);
  });
});

test('lets later navigations replace single members', () => {
  const { parseNavigation } = InteractiveMarkupParser;
  expect(parseNavigation([]).navigation).toEqual({});
  expect(
    parse('<section> </section><clip id="1"/></navigation><navigation><conceptcheck starttime="00:00:01"/>'),
  ).toEqual({ sections: [], clips: [{ id: '1' }], conceptchecks: [{ starttime: '00:00:01' }] });
});

test.each([
  { name: 'no text', value: { navigation: {} } },
  { name: 'an end before the start', value: '</navigation><navigation></navigation>' },
  { name: 'attributes at the navigation', value: '<navigation id="1"></navigation>' },
  { name: 'a navigation in a comment', value: '<!-- <navigation> --></navigation>' },
  { name: 'a comment without an end', value: '<navigation><!-- </navigation>' },
])('finds nothing in $name', ({ value }) => {
  expect(InteractiveMarkupParser.parse(value)).toBeUndefined();
});

test.each([
  '<section name=Plain><time>00:00:01</section></time>',
  "<section name='Single'",
  '<section name><![CDATA[ <time> ]]>',
  '&<<>"',
])('survives %s', (markup) => {
  expect(parse(markup)).toBeDefined();
});

test('survives elements that are nested deeper than calls can be', () => {
  expect(parse('<b>'.repeat(20_000))).toEqual({ sections: [] });
});

test.each([
  ['&amp;lt;', '&lt;'],
  ['&amp;quot;', '"'],
  ['&#0060;b&#62; &#39;x&apos; &#x3c; &nbsp;', "<b> 'x' &#x3c; &nbsp;"],
])('decodes %s', (encoded, text) => {
  expect(InteractiveMarkupParser.htmlspecialcharsDecode(encoded)).toBe(text);
});
