import { expect, test } from 'vitest';

import { findShortcut } from './shortcuts.ts';

const facts = {
  isSkin1: true,
  hasPlayKey: true,
  maySeek: true,
  isMenuOpen: false,
  isVolumeBarOpen: false,
  hasCaptionToggle: false,
  hasMiniPlayer: false,
  mustAnswer: false,
};
const NONE = { code: '', shiftKey: false, ctrlKey: false, altKey: false, metaKey: false };

test.each([
  { name: 'leaps by arrow', key: 'ArrowLeft', is: 'rewind' },
  { name: 'and by letter, also with capitals on', key: 'J', is: 'rewind' },
  { name: 'and by the same key of another alphabet', key: 'ت', held: { code: 'KeyJ' }, is: 'rewind' },
  {
    name: 'still leaps back while the settings are open',
    key: 'ArrowLeft',
    with: { isMenuOpen: true },
    is: 'rewind',
  },
  { name: 'but not forward', key: 'l', with: { isMenuOpen: true }, is: undefined },
  {
    name: 'leaves the arrows to an open volume bar',
    key: 'ArrowLeft',
    with: { isVolumeBarOpen: true },
    is: undefined,
  },
  { name: 'leaps no more where hosts forbid it', key: 'j', with: { maySeek: false }, is: undefined },
  { name: 'plays faster', key: 'ArrowRight', held: { shiftKey: true }, is: 'faster' },
  { name: 'goes on by sections', key: 'N', held: { shiftKey: true }, is: 'nextSection' },
  {
    name: 'leads past no question that must be answered',
    key: 'N',
    held: { shiftKey: true },
    with: { mustAnswer: true },
    is: undefined,
  },
  { name: 'leaves a film where it is that has no small player', key: 'i', is: undefined },
  { name: 'mutes without Shift alone', key: 'M', held: { shiftKey: true }, is: undefined },
  { name: 'leaves keys of the application alone', key: 'c', held: { ctrlKey: true }, is: undefined },
  {
    name: 'has captions in the other skin where there is a button',
    key: 'c',
    with: { isSkin1: false },
    is: undefined,
  },
])('$name', ({ key, held, is, ...rest }) => {
  expect(findShortcut({ ...NONE, ...held, key }, { ...facts, ...rest.with })).toBe(is);
});
