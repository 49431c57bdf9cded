import { expect, test } from 'vitest';

import { statusColorUtils } from './statusColorUtils.ts';

test('colours a status so that it can be read in every theme, and leaves an unknown one without colours', () => {
  expect(statusColorUtils.getTextColor('completedPastDue')).toBe('#045caf');
  expect(statusColorUtils.getTextColor('completedOnTime')).toBe('#006632');
  expect(statusColorUtils.getStatusStyles('great')).toEqual({
    backgroundColor: '#ebf9f0',
    color: '#006632',
    dotColor: '#00b057',
  });
  expect(statusColorUtils.getStatusStyles('topicStyles')).toEqual({
    backgroundColor: '#f6f6fb',
    color: '#171717',
  });
  for (const id of ['Great', 'constructor', null]) expect(statusColorUtils.getStatusStyles(id)).toEqual({});
  expect(statusColorUtils.getAvailableStatusIds()).toHaveLength(30);
});
