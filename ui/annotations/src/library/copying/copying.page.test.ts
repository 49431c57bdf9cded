import { afterEach, expect, test, vi } from 'vitest';

import { openFrame, readHighlights, select, type TestFrame } from '../testFrame.ts';
import type { CopyOptions } from './copyOptions.ts';

afterEach(() => document.body.replaceChildren());

const PAGE = `
  <p>A <span class="emphasis">long</span> wave
    runs at <math xmlns="http://www.w3.org/1998/Math/MathML"><mi>q</mi></math>.</p>
  <p>Type <code>run()</code> now.</p>
  <table><tr><td>one</td><td>two</td></tr></table>`;

const ALL = { copyMath: true, copyImage: true, copyTable: true, copySnippet: true };

/** What other programs get. */
async function copy(opened: TestFrame, from: string, to: string, options: CopyOptions) {
  const { clipboard } = opened.view.navigator;
  const write = vi.spyOn(clipboard, 'write').mockResolvedValue();
  const writeText = vi.spyOn(clipboard, 'writeText').mockResolvedValue();
  select(opened, from, to);
  const { copyText, selectedContentTypes } = opened.annotations.copyContent({}, options);
  await expect.poll(() => write.mock.calls.length + writeText.mock.calls.length).toBe(1);
  const types = Object.entries(selectedContentTypes).flatMap(([type, isThere]) => (isThere ? type : []));
  const [item] = write.mock.calls[0]?.[0] ?? [];
  const read = async (type: string) => (await item?.getType(type))?.text();
  const plain = writeText.mock.calls[0]?.[0] ?? (await read('text/plain'));
  return { copyText, types, plain, html: await read('text/html') };
}

test('copies text and markup without the reader’s marks', async () => {
  const opened = await openFrame(PAGE);
  select(opened, 'long', 'runs');
  opened.annotations.create({ color: '#f4d97b', annotationType: 'Highlight' });
  const copied = await copy(opened, 'A ', 'one', ALL);
  expect(copied.copyText).toBe('A long wave runs at .\nType now.\none');
  expect(copied.plain).toBe('A long wave runs at q.\nType run() now.\none');
  expect(copied.types.toSorted()).toEqual(['code', 'mathml', 'table', 'text']);
  expect(copied.html).toContain('A <i>long</i> wave');
  expect(copied.html).toContain('<mi>q</mi></math>');
  expect(copied.html).not.toContain('annotator');
});

test.each([
  { name: 'a formula alone as its source', from: 'q', to: 'q', options: ALL, plain: /^<math.*<\/math>$/ },
  {
    name: 'no more than the limit',
    from: 'A ',
    to: 'now',
    options: { ...ALL, copyLimit: 6 },
    plain: /^A long$/,
  },
  { name: 'nothing unwanted', from: 'Type', to: 'two', options: {}, plain: /^Type now\.\none\ntwo$/ },
])('copies $name', async ({ from, to, options, plain }) => {
  expect((await copy(await openFrame(PAGE), from, to, options)).plain).toMatch(plain);
});

test('leaves out what the page hides, and parts the words of two lines', async () => {
  const opened = await openFrame(`<p>Why<br/>not?</p>
    <details><summary>Answer</summary><p>Because <b>it</b> sinks.</p></details>
    <p style="display: none">Solved</p><div data-media="a.json"><div class="velmora-component audio">0:00</div></div>
    <p>Next</p>`);
  const copied = await copy(opened, 'Why', 'Next', ALL);
  expect(copied.copyText).toBe('Why not?\nAnswer\nNext');
  expect(copied.html).not.toMatch(/Because|it|Solved|0:00/);
  select(opened, 'Why', 'Next');
  const { highlight, id } = opened.annotations.create({ color: '#f4d97b', annotationType: 'Highlight' });
  expect(highlight.content.map(({ content }) => 'text' in content && content.text)).toEqual([
    'Why\nnot?',
    'Answer',
    'Next',
  ]);
  // It is found again with the answer open.
  opened.page.querySelector('details')!.open = true;
  opened.annotations.update({ ...opened.annotations.hasAnnotation(id)!, color: '#ffa7d1' });
  await expect.poll(() => readHighlights(opened.page, id)).toMatch(/^Why.*Next$/s);
});
