import { expect, test } from 'vitest';

import { openShelf } from './support/sharedApplication.ts';

test('a syllabus becomes the exams on the home page, also when the network has been away', async () => {
  const { page, service } = await openShelf('pack');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const dates = () => page.getByRole('textbox', { name: 'Date' });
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
  await dates().first().fill('03/09/2031');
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
  await dates().fill('03/09/2032');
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
