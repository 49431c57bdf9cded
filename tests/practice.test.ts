import type { Service } from '@velmora/sandbox';
import { expect, test } from 'vitest';

import { openShelf } from './support/sharedApplication.ts';

test('a student does an assignment beside the text, by keyboard and without the network', async () => {
  const { page, service } = await openShelf();
  await page.setViewportSize({ width: 1380, height: 768 });
  await page.getByText('What sound is').click();
  await page.getByRole('button', { name: 'Download' }).click();

  // The first question without an answer stands beside its section.
  const panel = page.getByRole('complementary', { name: 'Practice' });
  await panel.getByText('Assigned question 4 of 7').first().waitFor();

  // It stays while a student who has asked the tutor looks further in the book.
  const menu = panel.getByRole('button', { name: 'More options for this question' });
  await menu.click();
  await page.getByRole('menuitem', { name: 'Ask AI' }).click();
  await page.getByRole('dialog', { name: 'Tutor' }).locator(':focus').waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('link', { name: /^Next Page/ }).click();
  const elsewhere = panel.getByRole('button', { name: 'To the questions about “2.3 High and low”' });
  await elsewhere.waitFor();
  await page.getByRole('link', { name: /^Previous Page/ }).click();
  await elsewhere.waitFor({ state: 'detached' });
  await panel.getByRole('radio').first().focus();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await panel.getByRole('button', { name: 'Review text content' }).waitFor();
  await expect.poll(() => listAnswers(service, 'ch2-speed-2')).toEqual([false]);

  // Whoever closes the panel to read comes back to the question at which they were.
  await panel.getByRole('button', { name: 'Next' }).click();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Practice' }).click();
  await panel.getByText('Assigned question 5 of 7').first().waitFor();
  await panel.getByRole('button', { name: 'Previous' }).click();
  await panel.getByRole('radio').and(page.locator(':focus')).waitFor();

  await page.context().setOffline(true);
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await panel.getByText('Correct', { exact: true }).waitFor();
  await panel.getByText('Your answer is kept here').waitFor();
  await page.context().setOffline(false);
  await expect.poll(() => panel.getByText('Your answer is kept here').count()).toBe(0);
  expect(await listAnswers(service, 'ch2-speed-2')).toEqual([false, true]);

  // The last answer leads to how it went, and that back to what is still wrong.
  for (const { way, answer } of [
    { way: ['Next'], answer: 'steel' },
    { way: ['Next', 'Go on with “2.3 High and low”'], answer: '880 Hz' },
    { way: ['Next'], answer: 'a dog' },
  ]) {
    for (const name of way) await panel.getByRole('button', { name }).click();
    await panel.getByRole('radio', { name: answer }).click();
    await panel.getByRole('button', { name: 'Check answer' }).click();
  }
  await panel.getByRole('button', { name: 'Next' }).click();
  await panel.getByRole('heading', { name: 'Performance report' }).waitFor();
  const words = panel.getByRole('textbox');
  await words.fill('Sound is a wave.');
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Practice' }).click();
  expect(await words.inputValue()).toBe('Sound is a wave.');
  await panel.getByRole('button', { name: 'Go on with “2.1 Waves of pressure”' }).click();
  await panel.getByText('Assigned question 1 of 7').first().waitFor();

  // The tutor is closed before the panel that asked it, and gives the keys back.
  await menu.click();
  await page.getByRole('menuitem', { name: 'Ask AI' }).click();
  await page.getByRole('dialog', { name: 'Tutor' }).locator(':focus').waitFor();
  await page.keyboard.press('Escape');
  await menu.and(page.locator(':focus')).waitFor();

  // A report that can't be sent waits for its question, also when the panel has been closed.
  const report = async () => {
    await menu.click();
    await page.getByRole('menuitem', { name: 'Report question' }).click();
  };
  const comment = page.getByRole('textbox', { name: 'Say more' });
  await report();
  await comment.fill('Two answers are right.');
  service.faults.set([{ path: '/instructor/api/classes/phys-110/1101-book/reports', status: 503 }]);
  await page.getByRole('button', { name: 'Report as inaccurate' }).click();
  await page.getByText('The report may not have been sent.').waitFor();
  await panel.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Practice' }).click();
  await report();
  expect(await comment.inputValue()).toBe('Two answers are right.');
  await page.keyboard.press('Escape');

  // What the service would not take before the end is sent at the next start.
  const known = await listAnswers(service, 'ch2-pressure-1');
  service.faults.set([{ path: '/instructor/api/classes', status: 503 }]);
  await panel.getByRole('radio').last().click();
  await panel.getByRole('button', { name: 'Check answer' }).click();
  await panel.getByText('Your answer is kept here').waitFor();
  // One that it has taken without being heard is sent once more, too, and counts once.
  service.faults.set([{ path: '/instructor/api/classes/phys-110/1101-book/attempts', cutAfter: 0 }]);
  await panel.getByRole('radio').first().click();
  await panel.getByRole('button', { name: 'Check answer' }).click();
  await panel.getByText('2 answers are kept here').waitFor();
  await expect.poll(() => listAnswers(service, 'ch2-pressure-1')).toHaveLength(known.length + 1);
  await page.goto('about:blank');
  service.faults.set([]);
  await page.goto('http://velmora.localhost/books/1101');
  await expect.poll(() => listAnswers(service, 'ch2-pressure-1')).toHaveLength(known.length + 2);

  // Two courses have the book: whoever closes it comes back to the one that led there.
  const close = () => page.getByRole('button', { name: 'Back to your books' }).click();
  const hero = page.locator('[data-title="course_tab"]');
  for (const { course, way } of [
    { course: 'Science 101', way: hero.getByRole('button', { name: /^Read/ }) },
    { course: 'Physics 110', way: page.getByText('What sound is') },
  ]) {
    await close();
    await page.getByRole('tab', { name: course }).click();
    await way.click();
  }
  await close();
  await page.getByRole('tab', { name: 'Physics 110', selected: true }).waitFor();
});

/** Whether the sample student's answers were right, as the service keeps them. */
async function listAnswers(service: Service, questionId: string): Promise<boolean[]> {
  const { id } = service.identity.accounts.findByRole('student')!.profile;
  const answer = await fetch(`${service.origin}/instructor/api/classes/phys-110/1101-book`, {
    headers: { authorization: `Bearer ${service.identity.sessions.open(id).access_token}` },
  });
  const { attempts } = (await answer.json()) as { attempts: { questionId: string; isCorrect: boolean }[] };
  return attempts.filter((one) => one.questionId === questionId).map(({ isCorrect }) => isCorrect);
}
