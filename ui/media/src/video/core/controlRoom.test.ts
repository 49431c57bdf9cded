import { expect, test } from 'vitest';

import { hasRoomFor } from './controlRoom.ts';
import type { ControlId } from './videoRecords.ts';

const room = {
  skin: 'skin1' as const,
  fullScreenMode: false,
  sizeClass: '',
  isMobile: false,
  hasSections: false,
  hasFrames: false,
  hasDescriptions: false,
};

test.each([
  { name: 'keeps the speed from 680 px on, edges counted', width: 675, hasSections: true, lost: [] },
  { name: 'gives it up below', width: 674, hasSections: true, lost: ['PlaybackSpeed'] },
  { name: 'keeps it longer without sections', width: 476, lost: [] },
  {
    name: 'gives up the ways between sections later',
    width: 470,
    hasSections: true,
    lost: ['PlaybackSpeed', 'ClosedCaptionToggle', 'SectionNavControlBtn'],
  },
  {
    name: 'steps from frame to frame in place of leaps',
    width: 470,
    hasFrames: true,
    lost: ['Forward', 'PlaybackSpeed', 'ClosedCaptionToggle'],
  },
  {
    name: 'gives up everything at last',
    width: 300,
    lost: ['PlayPause', 'Forward', 'PlaybackSpeed', 'ClosedCaptionToggle', 'SectionNavControlBtn'],
  },
  {
    name: 'shows no more than a medium bar wants',
    controlBarType: 'Medium',
    width: 900,
    lost: ['ClosedCaptionToggle', 'SectionNavControlBtn'],
  },
  {
    name: 'but all of it in the full view',
    controlBarType: 'medium',
    width: 900,
    fullScreenMode: true,
    lost: [],
  },
] satisfies { name: string; width: number; lost: ControlId[]; [choice: string]: unknown }[])(
  '$name',
  ({ lost, ...choice }) => {
    const asked: ControlId[] = [
      'PlayPause',
      'Forward',
      'PlaybackSpeed',
      'ClosedCaptionToggle',
      'SectionNavControlBtn',
    ];
    expect(asked.filter((control) => !hasRoomFor(control, { ...room, ...choice }))).toEqual(lost);
  },
);
