import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { SegmentedTimeField } from './SegmentedTimeField.tsx';
import { TimeZoneSelect } from './TimeZoneSelect.tsx';

const hour = page.getByRole('textbox', { name: 'Hour' });
const minute = page.getByRole('textbox', { name: 'Minute' });

test.each([
  { name: 'clamps what is typed', start: '', type: '13', next: '90{Tab}', time: '12:09' },
  { name: 'an hour of 00 becomes 01 once it is left', start: '', type: '00', next: '30', time: '13:30' },
  { name: 'an empty hour steps from 1', start: '', type: '{ArrowUp}', next: '5{Tab}', time: '14:05' },
  {
    name: 'an empty minute steps back from 0',
    start: '09:00',
    type: '9',
    next: '{Delete}{ArrowDown}',
    time: '09:59',
  },
  { name: 'a missing minute leaves no time', start: '17:05', type: '5', next: '{Delete}', time: '' },
])('$name', async ({ start, type, next, time }) => {
  await renderPage(<Time start={start} />);
  await hour.click();
  await userEvent.keyboard(type);
  await minute.click();
  await userEvent.keyboard(next);
  await expect.element(page.getByRole('status')).toHaveTextContent(`(${time})`);
});

test('writes over an hour that is pressed twice, and completes one that the arrow keys leave', async () => {
  await renderPage(<Time start="11:30" />);
  await hour.click();
  await hour.click();
  await userEvent.keyboard('00{ArrowRight}');
  await expect.element(minute).toHaveFocus();
  await expect.element(hour).toHaveValue('01');
  await expect.element(page.getByRole('status')).toHaveTextContent('(01:30)');
});

test('counts 24 hours where the language does', async () => {
  await renderPage(<Time start="23:59" />, { language: 'de' });
  const german = page.getByRole('textbox', { name: 'Stunde' });
  await expect.element(german).toHaveValue('23');
  await expect.element(page.getByRole('button', { name: 'AM/PM' })).not.toBeInTheDocument();
  await german.click();
  await userEvent.keyboard('{ArrowUp}{Tab}');
  await expect.element(page.getByRole('status')).toHaveTextContent('(00:59)');
  await german.click();
  await userEvent.keyboard('25{Tab}');
  await expect.element(page.getByRole('status')).toHaveTextContent('(23:59)');
});

test('shows a time that the host sets once nobody is typing', async () => {
  await renderPage(<Time start="10:00" />);
  await hour.click();
  await page.getByRole('button', { name: 'Set' }).click();
  await expect.element(hour).toHaveValue('08');
  await expect.element(minute).toHaveValue('15');
  await expect.element(page.getByRole('status')).toHaveTextContent('(08:15) after 0');
});

test.each([
  { name: 'slowly', pause: 900, type: 'Europe/B', zone: 'Europe/Berlin' },
  { name: 'anew after a while', pause: 1100, type: 'EA', zone: 'America/Lima' },
  { name: 'twice to go on', pause: 100, type: 'EE', zone: 'Europe/Berlin' },
])('finds a time zone by first letters that are typed $name', async ({ pause, type, zone }) => {
  let now = 0;
  vi.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => now);
  const onChange = vi.fn();
  const names = ['Etc/UTC', 'Europe/Lisbon', 'Europe/Berlin', 'America/Lima'];
  const options = names.map((name) => ({ value: name, name, group: [], abbr: name, offset: '' }));
  await renderPage(
    <TimeZoneSelect label="Time zone" value="Etc/UTC" options={options} onChange={onChange} />,
  );
  await page.getByRole('combobox', { name: 'Time zone' }).click();
  for (const letter of type) {
    now += pause;
    await userEvent.keyboard(letter);
  }
  await userEvent.keyboard('{Enter}');
  expect(onChange).toHaveBeenCalledExactlyOnceWith(zone);
});

function Time({ start }: { start: string }) {
  const [value, setValue] = useState(start);
  const [changes, setChanges] = useState(0);
  return (
    <>
      <SegmentedTimeField
        label="Due time"
        value={value}
        onChange={({ target }) => {
          setValue(target.value);
          setChanges(changes + 1);
        }}
      />
      <button onClick={() => setValue('08:15')}>Set</button>
      <output>
        ({value}) after {changes}
      </output>
    </>
  );
}
