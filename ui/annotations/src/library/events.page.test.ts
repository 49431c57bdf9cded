import { EventBus } from '@velmora/framework/bus';
import { afterEach, expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';

import { AnnotationHandler } from './annotationHandler.ts';
import type { AnnotationInterface } from './annotationInterface.ts';
import { openFrame, select, type TestFrame } from './testFrame.ts';
import { dragMouse } from './testPointer.ts';

afterEach(() => document.body.replaceChildren());

const PAGE = `
  <p>Waves carry energy but no matter.</p>
  <p>Their speed is <math xmlns="http://www.w3.org/1998/Math/MathML"><mi>v</mi><mo>=</mo><mi>f</mi></math> here.</p>
  <p>See <a class="xref" href="#x">there</a> too.</p>
  <div class="assessment"><p>What is a wave?</p></div>
  <svg xmlns="http://www.w3.org/2000/svg" height="20"><text y="15">crest</text></svg>
  <figure><img id="buoy" alt="A buoy" src="data:image/gif;base64,R0lGODlhAQABAAAAACw="
    style="width: 80px; height: 40px"/><figcaption>A buoy</figcaption></figure>`;

const HIGHLIGHT = { color: '#f4d97b', annotationType: 'Highlight' };

function names({ messages }: TestFrame) {
  return messages.map(({ type }) => type);
}

function boxOf(opened: TestFrame, words: string): DOMRect {
  return select(opened, words).getBoundingClientRect();
}

async function highlight(opened: TestFrame, from: string, to = from, text = '') {
  select(opened, from, to);
  const annotation = opened.annotations.create({ ...HIGHLIGHT, text });
  await expect.poll(() => names(opened)).toContain('highlight');
  opened.messages.length = 0;
  return annotation;
}

test('offers a selection once, and none for the click that ends it', async () => {
  const opened = await openFrame(PAGE);
  await dragMouse(opened.frame, boxOf(opened, 'carry'), boxOf(opened, 'energy'));
  expect(opened.page.getSelection()?.toString()).toBe('carry energy');
  expect(opened.messages).toMatchObject([{ type: 'user-finished-selection', data: { hasOverlapp: false } }]);
  await dragMouse(opened.frame, boxOf(opened, 'carry'));
  expect(opened.page.getSelection()?.toString()).toBe('');
  expect(names(opened)).toEqual(['user-finished-selection']);
});

test('takes in the whole of a formula and of a figure, and offers nothing in assessments and drawings', async () => {
  const opened = await openFrame(PAGE);
  await dragMouse(opened.frame, boxOf(opened, 'speed'), boxOf(opened, 'f'));
  expect(opened.annotations.get().selectedText).toBe('speed is v=f');
  await dragMouse(opened.frame, boxOf(opened, 'too'), boxOf(opened, 'A buoy'));
  expect(names(opened)).toHaveLength(1);
  await dragMouse(opened.frame, boxOf(opened, 'What'), boxOf(opened, 'wave?'));
  await dragMouse(opened.frame, boxOf(opened, 'cr'), boxOf(opened, 'st'));
  expect(names(opened)).toHaveLength(1);
  // A triple click reaches up to the next paragraph, and takes in nothing of it.
  const [, , last, question] = opened.page.querySelectorAll('p');
  opened.page.getSelection()!.setBaseAndExtent(last!, 0, question!, 0);
  last!.dispatchEvent(new KeyboardEvent('keyup', { key: 'Shift', bubbles: true }));
  expect(names(opened)).toHaveLength(2);

  const image = opened.page.getElementById('buoy')!;
  await dragMouse(opened.frame, image.getBoundingClientRect(), undefined, 'right');
  expect(names(opened)).toHaveLength(3);
  expect(opened.annotations.get().highlight.content).toMatchObject([
    { type: 'media', content: { type: 'image', alt: 'A buoy', caption: 'A buoy' } },
  ]);
  opened.annotations.create(HIGHLIGHT);
  const mark = opened.page.querySelector<HTMLElement>('.annotator-hl[tabindex]');
  mark?.focus();
  expect(opened.page.activeElement).toBe(mark);
});

test('highlights the film of a player, and finds it by a second click, but offers nothing for a viewer', async () => {
  const opened = await openFrame(
    `<div data-media="viewer.json"><img alt="" src="data:image/gif;base64,R0lGODlhAQABAAAAACw=" width="80" height="40"/></div>
    <figure><div data-media="film.json"><div class="video-embedded-container" style="height: 90px">0:00</div></div></figure>`,
  );
  const viewed = opened.page.querySelector('img')!;
  await dragMouse(opened.frame, viewed.getBoundingClientRect(), undefined, 'right');
  // What a player says is copied.
  await dragMouse(opened.frame, boxOf(opened, '0:'), boxOf(opened, '00'));
  expect(names(opened)).toEqual([]);
  expect(String(opened.page.getSelection())).toBe('0:00');
  const player = opened.page.querySelector('.video-embedded-container')!;
  await dragMouse(opened.frame, player.getBoundingClientRect(), undefined, 'right');
  const { highlight: film } = opened.annotations.create(HIGHLIGHT);
  expect(film.content).toMatchObject([{ type: 'media', content: { type: 'video' } }]);
  await dragMouse(opened.frame, player.getBoundingClientRect(), undefined, 'right');
  expect(names(opened)).toEqual(['user-finished-selection', 'highlight', 'user-tapped-highlight']);
});

test('brings a highlight back into sight that is chosen by key', async () => {
  const opened = await openFrame(`${PAGE}<div style="height: 3000px"></div>`);
  await highlight(opened, 'energy');
  opened.page.querySelector<HTMLElement>('.annotator-hl')!.focus();
  opened.view.scrollTo(0, 2000);
  await userEvent.keyboard(' ');
  await expect.poll(() => names(opened)).toEqual(['user-tapped-highlight']);
  expect(opened.view.scrollY).toBe(0);
});

test('tells a tap on a highlight from a selection in it and from a link that is followed', async () => {
  const opened = await openFrame(PAGE);
  const note = await highlight(opened, 'energy', 'too');
  await dragMouse(opened.frame, boxOf(opened, 'energy'));
  expect(opened.messages).toMatchObject([
    {
      type: 'user-tapped-highlight',
      data: {
        action: 'tap',
        annotation: { id: note.id, selectedText: note.selectedText },
        audioSelectionData: {
          highlight: { ranges: [{ elementId: 'html > body > p:nth-child(1)', displayTextOffset: 12 }] },
        },
      },
    },
  ]);
  await dragMouse(opened.frame, boxOf(opened, 'matter'), boxOf(opened, 'Their'));
  expect(opened.messages.slice(1)).toMatchObject([
    { type: 'user-finished-selection', data: { hasOverlapp: true } },
  ]);
  await dragMouse(opened.frame, boxOf(opened, 'there'));
  expect(opened.view.location.hash).toBe('#x');
  expect(names(opened)).toHaveLength(2);

  opened.annotations.delete(note.id);
  await highlight(opened, 'there');
  opened.page
    .querySelector('.annotator-hl')!
    .dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true }));
  await dragMouse(opened.frame, boxOf(opened, 'there'));
  expect(names(opened)).toEqual(['user-tapped-highlight', 'user-tapped-highlight']);
});

test('puts notes beside the text, and those of one line behind one icon', async () => {
  const opened = await openFrame(`${PAGE}<p style="margin-top: 900px">Far below.</p>`);
  const first = await highlight(opened, 'Waves', 'Waves', 'One');
  const second = await highlight(opened, 'matter', 'matter', 'Two');
  await highlight(opened, 'below', 'below', 'Three');
  const handles = [...opened.page.querySelectorAll<HTMLElement>('.annotatorHandle')];
  const shown = handles.filter((handle) => handle.offsetHeight > 0);
  expect(shown).toHaveLength(2);

  const icon = shown[0]!.firstElementChild!;
  await dragMouse(opened.frame, icon.getBoundingClientRect());
  expect(opened.messages).toMatchObject([
    { type: 'tooltip-hover', data: { type: 'mouseover', isMultiView: true, isFlashcard: false } },
    { type: 'user-tapped-selection-menu', data: { annotations: [{ id: first.id }, { id: second.id }] } },
  ]);
  opened.annotations.showHide(second.id);
  opened.messages.length = 0;
  await dragMouse(opened.frame, icon.getBoundingClientRect());
  expect(opened.messages).toMatchObject([
    { type: 'user-tapped-annotator-handle', data: { annotation: { id: first.id } } },
  ]);
});

test('works in the reader’s own page, over its bus', async () => {
  document.body.innerHTML = `<main class="halvar-reader-content" style="height: 300px; overflow: auto">${PAGE}</main>`;
  const bus = new EventBus();
  const heard: unknown[] = [];
  bus.on('user-finished-selection', ({ hasOverlapp }) => heard.push(hasOverlapp));
  bus.on('highlight', (change) => heard.push(change?.action));
  const mounted = new Promise<AnnotationInterface>((resolve) => {
    bus.on('annotation-mount', (mount) => resolve(mount.interface));
  });
  const element = document.querySelector('main')!;
  const annotations = AnnotationHandler.register({ element, bus });
  expect(await mounted).toBe(annotations);

  await userEvent.dblClick(element.querySelector('p')!, { position: { x: 10, y: 5 } });
  expect(annotations.get().selectedText).toBe('Waves');
  annotations.load([]);
  const { highlight: described } = annotations.create({ ...HIGHLIGHT, text: 'Why?' });
  expect(described.ranges[0]).toMatchObject({ start: '/p[1]', startOffset: 0, endOffset: 5 });
  await expect.poll(() => heard).toEqual([false, undefined, 'create']);
  const handle = element.querySelector('.annotatorHandle')!;
  const distance =
    handle.getBoundingClientRect().top - element.querySelector('p')!.getBoundingClientRect().top;
  expect(Math.abs(distance)).toBeLessThan(8);
  annotations.destroy();
  expect(element.querySelector('.annotatorHandleContainer')).toBeNull();
});
