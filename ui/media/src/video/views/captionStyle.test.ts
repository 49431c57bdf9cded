import { expect, test } from 'vitest';

import { prepareStyleObject } from './captionStyle.ts';

const RED = 'rgba(255,0,0,%OPACITY%)';

test.each([
  { name: 'nothing', choices: {}, style: false },
  { name: 'half a font', choices: { fontOpacity: '0.5' }, style: { color: 'rgba(255,255,255,0.5)' } },
  {
    name: 'red and half',
    choices: { fontColor: RED, fontOpacity: '0.5' },
    style: { color: 'rgba(255,0,0,0.5)' },
  },
  {
    name: 'a lighter ground',
    choices: { backgroundOpacity: '0.75' },
    style: { backgroundColor: 'rgba(0,0,0,0.75)' },
  },
  {
    name: 'a lighter ground in the new look',
    look: { enableNewCCUI: true },
    choices: { backgroundOpacity: '0.75' },
    style: { backgroundColor: 'rgba(28,34,46,0.75)' },
  },
  {
    name: 'large letters of a family in the new look',
    look: { enableNewCCUI: true },
    choices: { fontSize: '2em', fontFamily: 'serif' },
    style: { fontSize: '2em', fontFamily: 'serif', lineHeight: '1.32em', padding: '3px 10px' },
  },
  {
    name: 'the same in the full view',
    look: { enableNewCCUI: true, fullScreenMode: true },
    choices: { fontSize: '2em', fontFamily: 'serif' },
    style: { fontSize: '2em', fontFamily: 'serif', lineHeight: '1.25em', padding: '3px 10px' },
  },
  {
    name: 'the smallest letters, whose lines keep apart',
    look: { enableNewCCUI: true },
    choices: { fontSize: '0.5em' },
    style: { fontSize: '0.5em', padding: '5px 10px' },
  },
])('$name', ({ choices, look = {}, style }) => {
  expect(prepareStyleObject(choices, look)).toEqual(style);
});
