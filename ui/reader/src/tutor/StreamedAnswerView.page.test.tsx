import { expect, test } from 'vitest';
import { page } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { StreamedAnswerView } from './StreamedAnswerView.tsx';

const CITATION = '<a class="citationlink" href="a#b">1</a>';

test('shows a cursor for as long as the answer comes', async () => {
  const view = (props: object) => <StreamedAnswerView requestId="r1" elementId="r1-text" {...props} />;
  const screen = await renderPage(view({ isStreamingMode: true }));
  const text = () => document.getElementById('r1')?.textContent;
  expect(text()).toBe('|');
  await screen.rerender(
    view({ isStreamingMode: true, summaryData: '<p>Sound is <str', streamStatus: 'streaming' }),
  );
  expect(text()).toBe('Sound is |');
  await screen.rerender(view({ isStreamingMode: true, summaryData: '<p>Sound', streamStatus: 'done' }));
  expect(document.getElementById('r1-text')?.textContent).toBe('Sound');
  expect(text()).toBe('Sound');
  await screen.rerender(view({ summaryData: 'Sound' }));
  expect(text()).toBe('Sound');
});

test.each([
  { name: 'scripts', markup: '<script>document.title = "x"</script>' },
  { name: 'event attributes', markup: '<img src="/no" onerror="document.title = 1">' },
  { name: 'script addresses', markup: '<a href="java&#x73;cript:alert(1)">x</a>' },
  { name: 'other pages', markup: '<iframe src="/home"></iframe><object data="/home"></object>' },
  { name: 'pictures that lead away', markup: '<map name="m"><area href="https://example.org/"></map>' },
  { name: 'forms', markup: '<form action="/home"><input name="password"><button>Go</button></form>' },
  { name: 'styles', markup: '<style>* { display: none }</style><p style="position: fixed">x</p>' },
  { name: 'the looks of our own dialogs', markup: '<p class="velmora-1x">x</p>' },
])('takes $name out of an answer', async ({ markup }) => {
  await renderPage(<StreamedAnswerView requestId="r1" summaryData={`${markup}${CITATION}`} />);
  const citation = page.getByRole('link', { name: '1' });
  await expect.element(citation).toHaveAttribute('href', 'a#b');
  await expect.element(citation).toHaveStyle({ textDecorationLine: 'none' });
  const active =
    'script, [onerror], [href^="java"], area, iframe, object, form, input, button, style, [style], p[class]';
  expect(document.getElementById('r1')?.querySelector(active)).toBeNull();
});

test('what is wider than its place can be moved sideways', async () => {
  const table = `<table><tr>${'<td>frequencies</td>'.repeat(9)}</tr></table>`;
  await renderPage(
    <div style={{ width: 300 }}>
      <StreamedAnswerView summaryData={table} />
    </div>,
  );
  const shown = page.getByRole('table').element();
  shown.scrollLeft = 50;
  expect(shown.scrollLeft).toBe(50);
});
