import { beforeEach, expect, test } from 'vitest';

import { DOM } from './dom.ts';
import type { MarkupNode } from './markupNode.ts';

let nextIndex = 0;
const element = (tagName: string, id: string, ...childNodes: MarkupNode[]): MarkupNode => ({
  type: 'element',
  tagName,
  attributes: { id, class: '' },
  childNodes,
  index: nextIndex++,
});
const text = (...childNodes: MarkupNode[]): MarkupNode => ({ type: 'text', childNodes, index: nextIndex++ });
const ids = (nodes: MarkupNode[]) => nodes.map(({ attributes }) => attributes?.id);

let dom: DOM;
beforeEach(() => {
  const hidden = text(element('p', 'never'));
  dom = new DOM([
    element('div', 'a', element('p', 'b', element('P', 'c')), hidden, element('p', 'd')),
    element('p', 'e'),
  ]);
});
const byId = (id: string) => dom.document.getElementsByAttribute('id', id)[0]!;

test('finds descendants in document order, and elements only within elements', () => {
  const { document } = dom;
  expect(ids(document.getElementsByTagName('p'))).toEqual(['b', 'd', 'e']);
  expect(ids(byId('a').getElementsByTagName('P'))).toEqual(['c']);
  expect(ids(document.getElementsByAttribute('id'))).toEqual(['a', 'b', 'c', 'd', 'e']);
  expect(document.getElementsByAttribute('class')).toEqual([]);
  expect(ids(document.getElementsByAttribute('id', /a|.b?/))).toEqual(['a', 'b', 'c', 'd', 'e']);
  expect(ids(document.getElementsByAttribute('id', /d|/))).toEqual(['d']);
  const [hidden] = document.getElementsByCheckFunction(({ type }) => type === 'text');
  expect(hidden!.getElementsByTagName('p')).toEqual([]);
});

test('removes and adds children, whose parents then are known', () => {
  const [a, b, d] = [byId('a'), byId('b'), byId('d')];
  expect(a.removeChild(byId('c'))).toBe(true);
  expect(ids(a.getElementsByAttribute('id'))).toEqual(['b', 'c', 'd']);
  a.removeChild(b);
  a.insertBefore(element('i', 'x', element('i', 'y')), d);
  a.insertBefore(element('i', 'lost'), b);
  a.appendChild(element('i', 'z'));
  expect(ids(a.getElementsByAttribute('id'))).toEqual(['x', 'y', 'd', 'z']);
  expect(byId('y').parentNode).toBe(byId('x'));
  expect(byId('z').parentNode).toBe(a);
  expect(a.parentNode).toBe(dom.document);
});

test('leaves the records plain', () => {
  expect(Object.keys(byId('e'))).toEqual(['type', 'tagName', 'attributes', 'childNodes', 'index']);
});

test('every list finds an element by one of its fields', () => {
  expect([{ id: 1 }, { id: 2 }, { id: 2 }].indexOfKey(2, 'id')).toBe(1);
  expect([{ id: 1 }].indexOfKey('1', 'id')).toBe(-1);
});
