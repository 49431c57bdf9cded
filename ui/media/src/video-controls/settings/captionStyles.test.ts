import { expect, test } from 'vitest';

import { createCaptionStyle } from './captionStyles.ts';

test.each<{ name: string; choices: Record<string, string>; style: object }>([
  { name: 'nothing chosen changes nothing', choices: {}, style: {} },
  {
    name: 'letters bring their line height, colours their opacity',
    choices: { fontSize: '150%', fontColor: 'yellowcolor', backgroundOpacity: '50%' },
    style: {
      fontSize: '1.5em',
      lineHeight: '1.85em',
      color: 'rgba(255, 255,0,1)',
      backgroundColor: 'rgba(28,34,46,0.5)',
    },
  },
  {
    name: 'an opacity alone is that of the usual colours',
    choices: { fontOpacity: '50%', backgroundOpacity: '0%' },
    style: { color: 'rgba(255,255,255,0.5)', backgroundColor: 'rgba(28,34,46,0)' },
  },
  {
    name: 'the default is a choice too',
    choices: { fontFamily: 'Default', backgroundColor: 'Default' },
    style: { fontFamily: 'Open Sans', backgroundColor: 'rgba(28,34,46,0.75)' },
  },
])('$name', ({ choices, style }) => {
  expect(createCaptionStyle(choices)).toEqual(style);
});
