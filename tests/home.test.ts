import { expect, test } from 'vitest';

import { openShelf, restart, UNREACHABLE } from './support/sharedApplication.ts';

test('the home page leads on in the book that was read last, offline too', async () => {
  let { page, service } = await openShelf();
  // The other course with the book has a class in place of the hero.
  const science = () => page.getByRole('tab', { name: 'Science 101' });
  const hero = () => page.locator('[data-title="course_tab"]');
  const chapter = () => hero().locator('[aria-current]');
  const openPage = () => page.frameLocator('iframe:visible').getByRole('heading').first();
  await science().click();
  await hero().getByRole('button', { name: 'Download' }).click();
  await hero().getByRole('button', { name: 'Read' }).waitFor();
  // By keys alone: to the contents, down to a chapter, and into the book.
  await hero().getByRole('button', { name: 'Cover' }).focus();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect.poll(() => openPage().innerText()).toContain('Sound');
  await page.keyboard.press('ArrowRight');
  await expect.poll(() => openPage().innerText()).toContain('Waves of pressure');
  await page.getByRole('button', { name: 'Back to your books' }).click();
  await expect.poll(() => chapter().innerText()).toContain('Waves of pressure');

  service.faults.set([UNREACHABLE]);
  ({ page } = await restart());
  await expect.poll(() => chapter().innerText()).toContain('Waves of pressure');
  await hero().getByRole('button', { name: '2.3' }).click();
  await expect.poll(() => openPage().innerText()).toContain('High and low');
});

test('a first book takes the place of the welcome as soon as it was bought', async () => {
  const { page, service } = await openShelf('newcomer');
  await page.getByRole('button', { name: 'Find a book' }).waitFor();
  const shelf = [{ product_id: '7', book_title: 'Tides' }];
  service.faults.set([{ path: '/sarvel/api/2.0/bookshelf', body: JSON.stringify(shelf) }]);
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  const hero = page.locator('[data-title="course_tab"]');
  await expect.poll(() => hero.getByRole('heading').allInnerTexts()).toContain('Tides');
});

test('a student goes on in the language application, which gets to know who it is by a form alone', async () => {
  const { page, service } = await openShelf('reader');
  const german = page.getByRole('button', { name: /^Learn German/ });
  await german.waitFor();
  // Whoever comes back to the window is told what the service says by then.
  const countAgain = async () => {
    await page.evaluate(() => window.dispatchEvent(new Event('focus')));
    return german.count();
  };
  service.faults.set([{ path: '/', status: 503 }]);
  await expect.poll(countAgain).toBe(0);
  service.faults.set([]);
  await expect.poll(countAgain).toBe(1);
  const opened = page.context().waitForEvent('page');
  await german.click();
  const site = await opened;
  await site.waitForURL('**/signin-velmora');
  await expect.poll(() => site.locator('body').innerText()).toContain('ready to learn German');
  expect(await page.locator('form').count()).toBe(0);
  await site.close();
});

test('a syllabus becomes the exams on the home page, also when the network has been away', async () => {
  const { page, service } = await openShelf('pack');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const dates = () => page.getByRole('textbox', { name: 'Date' });
  const year = new Date().getFullYear() + 4;
  const openExams = async () => {
    await page.getByRole('tab', { name: 'Science 101' }).click();
    await page.getByRole('tab', { name: 'Exams' }).click();
  };
  await openExams();
  await button('Upload syllabus').click();
  const sample = await fetch(`${service.origin}/syllabus/samples/phys-110-syllabus.docx`);
  await page.locator('input[type=file]').setInputFiles({
    name: 'Syllabus.docx',
    mimeType: sample.headers.get('content-type') ?? '',
    buffer: Buffer.from(await sample.arrayBuffer()),
  });

  await page.context().setOffline(true);
  await page.getByText('Offline', { exact: true }).waitFor();
  await button('Upload').click();
  await page.getByText('You need a connection for this.').waitFor();
  await page.context().setOffline(false);
  await button('Upload').click();

  await dates().nth(2).waitFor();
  await dates().first().fill(`03/09/${year}`);
  await dates().first().press('Enter');
  await button('Complete').click();
  await button('Edit Exam 1').waitFor();
  const days = await page.locator('time').allInnerTexts();
  expect(days).toHaveLength(3);
  expect(days[2]?.replace(/\s/g, '')).toBe('09Mar');

  const exams = () =>
    page.getByRole('button', { name: /^Edit / }).evaluateAll((all) => all.map((one) => one.ariaLabel));
  const known = await exams();
  /** The service does what is asked, and its answer is lost. */
  const loseAnswers = (times?: number) =>
    service.faults.set([{ path: '/vantrels/api/v1/users/', cutAfter: 0, times }]);
  const name = page.getByRole('textbox', { name: 'Exam name' });
  await button('Add an exam').click();
  await name.fill('Quiz');
  await dates().fill(`03/09/${year + 1}`);
  await dates().press('Enter');
  await page.getByRole('checkbox').first().check();
  loseAnswers();
  await button('Complete').click();
  await page.getByText('The exam may not have been saved').waitFor();
  loseAnswers(1);
  await button('Complete').click();
  await expect.poll(exams).toEqual([...known, 'Edit Quiz']);
  await button('Edit Quiz').click();
  await name.fill('Test');
  loseAnswers(1);
  await button('Update exam').click();
  await expect.poll(exams).toEqual([...known, 'Edit Test']);
  await page.reload();
  await openExams();
  await expect.poll(exams).toEqual([...known, 'Edit Test']);
  await button('Edit Test').click();
  await button('Delete exam').click();
  loseAnswers(1);
  await button('Delete').click();
  await expect.poll(exams).toEqual(known);
});
