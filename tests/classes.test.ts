import { startService } from '@velmora/sandbox';
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';

import { openLibrary } from '../sandbox/library/index.ts';
import { type DrivenApplication, startDrivenApplication } from './support/drivenApplication.ts';
import { signIn } from './support/signIn.ts';

let service: Awaited<ReturnType<typeof startService>>;
let application: DrivenApplication;

beforeAll(async () => {
  await openLibrary();
  service = await startService();
  application = await startDrivenApplication({ service: service.origin });
});

afterAll(async () => {
  await application?.stop();
  await service?.close();
});

test('an instructor looks after the classes of a book', async () => {
  const page = await application.mainPage();
  await page.setViewportSize({ width: 1380, height: 768 });
  await signIn(page, 'instructor');
  await page.getByText('Waves on a rope').waitFor();

  // By keyboard alone.
  await page.getByRole('tab', { name: 'Assignments' }).focus();
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Enter');
  await page.waitForURL('**/classes/phys-110/1101-book/students');
  await page.getByPlaceholder('Find a student').focus();
  await page.keyboard.type('lea');
  const students = page.getByRole('row').filter({ hasText: '@northfield.example' });
  await expect.poll(() => students.allTextContents()).toEqual([expect.stringContaining('Lea Hoffmann')]);
  await page.getByPlaceholder('Find a student').fill('');

  await page.getByRole('button', { name: 'Progress' }).click();
  await page.getByRole('button', { name: 'Progress' }).click();
  const percents = () =>
    page
      .getByRole('progressbar')
      .evaluateAll((bars) => bars.map((bar) => Number(bar.getAttribute('aria-valuenow'))));
  const highest = await percents();
  expect(highest).toEqual(highest.toSorted((a, b) => b - a));
  expect(highest[0]).toBeGreaterThan(highest.at(-1)!);

  // What was chosen is there again when the network is, and whoever did so is where they were.
  const readPlace = () =>
    page.evaluate(() => [document.querySelector('main')?.scrollTop, document.activeElement?.textContent]);
  await students.last().scrollIntoViewIfNeeded();
  const place = await readPlace();
  await page.context().setOffline(true);
  await page.getByRole('heading', { name: 'You are offline' }).waitFor();
  expect(await students.first().isVisible()).toBe(false);
  await page.context().setOffline(false);
  await students.first().waitFor();
  expect(await percents()).toEqual(highest);
  await expect.poll(readPlace).toEqual(place);

  await page.getByRole('link', { name: 'To your books' }).click();
  await page.getByRole('tab', { name: /^Science 101/ }).click();
  await page.getByText('Get started creating assignments now').waitFor();
});

test('an instructor makes an assignment by hand, and finds its day and content taken in the next one', async () => {
  const page = await application.mainPage();
  await page.getByRole('button', { name: 'Manual setup' }).click();
  await page.getByRole('button', { name: 'Add content' }).click();
  await page.getByRole('checkbox', { name: '2 Sound' }).check();
  await page.getByRole('button', { name: 'Add content' }).click();
  await page.getByRole('textbox', { name: 'Due date' }).fill('03/09/2126');
  await page.keyboard.press('Tab');
  // The network is back before the second attempt.
  service.faults.set([{ path: '/instructor/api/classes', status: 503, times: 1 }]);
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await page.getByText('Nothing was saved').waitFor();
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await page.getByRole('button', { name: 'Sound', exact: true }).waitFor();

  await application.stop();
  const { dataFolder } = application;
  application = await startDrivenApplication({ service: service.origin, dataFolder });
  const again = await application.mainPage();
  await again.goto('http://velmora.localhost/classes/sci-101/1101-book/assignments');
  await again.getByRole('button', { name: 'Sound', exact: true }).click();
  await again.getByRole('textbox', { name: 'Assignment name' }).fill('All of sound');
  await again.getByRole('button', { name: 'Save', exact: true }).click();
  await again.getByRole('button', { name: 'All of sound' }).waitFor();

  await again.getByRole('button', { name: 'Create' }).click();
  await again.getByRole('menuitem', { name: 'Manual setup' }).click();
  await again.getByRole('textbox', { name: 'Due date' }).fill('03/09/2126');
  await again.keyboard.press('Tab');
  expect(await again.getByRole('textbox', { name: 'Due date' }).inputValue()).toBe('');
  await again.getByRole('button', { name: 'Add content' }).click();
  expect(await again.getByRole('checkbox', { name: '2 Sound' }).isDisabled()).toBe(true);
});

test('an instructor fills a schedule by finger, and adds what a syllabus asks for', async () => {
  const page = await application.mainPage();
  const screen = await page.context().newCDPSession(page);
  await screen.send('Emulation.setTouchEmulationEnabled', { enabled: true, maxTouchPoints: 1 });
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints });
  const assignments = 'http://velmora.localhost/classes/sci-101/1101-book/assignments';

  await page.goto(`${assignments}?create=assisted-scheduling`);
  await page.getByRole('combobox', { name: 'Due days' }).click();
  await page.getByRole('option', { name: 'Monday' }).click();
  await page.keyboard.press('Escape');
  const end = new Date(Date.now() + 30 * 86_400_000).toLocaleDateString('en-US', {
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
  });
  await page.getByRole('textbox', { name: 'End date' }).fill(end);
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Continue' }).click();
  // Tabs are left and come back to where somebody was.
  await page.getByRole('tab', { name: 'Settings' }).click();
  await page.getByRole('tab', { name: 'Assignments' }).click();

  const chapter = page.getByRole('listitem').filter({ hasText: '1 Waves' });
  const from = (await chapter.getByRole('button', { name: 'Add to date' }).boundingBox())!;
  const to = (await page.getByText('Drop chapters or sections here').first().boundingBox())!;
  await touch('touchStart', { x: from.x + 8, y: from.y + 8 });
  await touch('touchMove', { x: from.x + 40, y: from.y + 8 });
  await touch('touchMove', { x: to.x + 8, y: to.y + 8 });
  await touch('touchEnd');
  await screen.send('Emulation.setTouchEmulationEnabled', { enabled: false });
  await page.getByRole('button', { name: 'Create assignments' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Create assignments' }).click();
  await page.getByRole('button', { name: 'Assignment 1', exact: true }).waitFor();

  await page.goto(`${assignments}?create=auto-create-assignments`);
  const syllabus = await fetch(`${service.origin}/syllabus/samples/phys-110-reading.pdf`);
  await page.locator('input[type=file]').setInputFiles({
    name: 'reading.pdf',
    mimeType: 'application/pdf',
    buffer: Buffer.from(await syllabus.arrayBuffer()),
  });
  await page.getByRole('button', { name: 'Upload', exact: true }).click();
  // Chapters 1 and 2 are assigned, and there is no chapter 9.
  await page.getByText('3 entries are left out').waitFor();
  await page.getByRole('button', { name: 'Create 1 assignment' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Create 1 assignment' }).click();
  await expect
    .poll(() => page.getByRole('tabpanel').getByRole('heading', { level: 3 }).allTextContents())
    .toEqual(['Assignment 1', 'Reading 5: From rope to music', 'All of sound']);
});

test('changes of assignments whose answers are lost are made once, and shown', async () => {
  const page = await application.mainPage();
  const assignments = 'http://velmora.localhost/classes/phys-110/1101-book/assignments';
  const headings = page.getByRole('tabpanel').getByRole('heading', { level: 3 });
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const rename = async (title: string) => {
    await page.getByRole('textbox', { name: 'Assignment name' }).fill(title);
    await button('Save').click();
  };
  onTestFinished(() => service.faults.set([]));
  await page.goto(assignments);
  await headings.first().waitFor();
  const known = await headings.allTextContents();

  service.faults.set([{ path: '/instructor/api/classes/phys-110/1101-book/assignments', cutAfter: 0 }]);
  await button('Create').click();
  await page.getByRole('menuitem', { name: 'Manual setup' }).click();
  await button('Add content').click();
  await page.getByRole('checkbox', { name: '3 Making music' }).check();
  await button('Add content').click();
  await page.getByRole('textbox', { name: 'Due date' }).fill('03/09/2126');
  await page.keyboard.press('Tab');
  await rename('Colours');
  await expect.poll(() => headings.allTextContents()).toEqual([...known, 'Colours']);

  // Nothing tells whether this one has arrived, until the class can be asked again.
  service.faults.set([{ path: '/instructor/api/classes', cutAfter: 0 }]);
  await button('Colours').click();
  await rename('Colours of sound');
  await page.getByText('This may not have been saved').waitFor();
  service.faults.set([{ path: '/instructor/api/classes/phys-110/1101-book/assignments', cutAfter: 0 }]);
  await button('Save').click();
  await expect.poll(() => headings.allTextContents()).toEqual([...known, 'Colours of sound']);

  await button('Assignment options').last().click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect.poll(() => headings.allTextContents()).toEqual(known);
  await page.reload();
  await expect.poll(() => headings.allTextContents()).toEqual(known);
});

test('a new answer of a student reaches every figure, from the class to the question', async () => {
  const page = await application.mainPage();
  const insights = 'http://velmora.localhost/classes/phys-110/1101-book/insights';
  await page.goto(insights);
  const assignment = page.getByRole('button', { name: 'What sound is', exact: true });
  await assignment.focus();
  await page.keyboard.press('Enter');
  const student = page.getByRole('row').filter({ hasText: 'Mira Okafor' });
  await expect.poll(() => student.innerText()).toContain('3/7');

  await answerWrongly('ch2-speed-2');
  await page.reload();
  await expect.poll(() => student.innerText()).toContain('4/7');
  await student.focus();
  await page.keyboard.press('Enter');
  const question = page.getByRole('row').filter({ hasText: 'Not right yet' });
  await question.last().focus();
  await page.keyboard.press('Enter');
  const dialog = page.getByRole('dialog');
  await expect.poll(() => dialog.innerText()).toContain('1 attempts');
  expect(await dialog.getByRole('listitem').filter({ hasText: 'Wrong answer' }).count()).toBe(1);
});

/** As the page of the sample student sends it. */
async function answerWrongly(questionId: string): Promise<void> {
  const { id } = service.identity.accounts.findByRole('student')!.profile;
  const headers = { authorization: `Bearer ${service.identity.sessions.open(id).access_token}` };
  const api = `${service.origin}/instructor/api`;
  const chapters = (await (await fetch(`${api}/books/1101-book/questions`, { headers })).json()) as {
    questions: { questionId: string; options: { id: string; correct_choice: string }[] }[];
  }[];
  const question = chapters
    .flatMap(({ questions }) => questions)
    .find((one) => one.questionId === questionId)!;
  const { id: optionId } = question.options.find((option) => option.correct_choice === 'No')!;
  const answer = await fetch(`${api}/classes/phys-110/1101-book/attempts/new`, {
    method: 'PUT',
    headers,
    body: JSON.stringify({ assignmentId: 'sample-3', questionId, optionId }),
  });
  expect(answer.status).toBe(200);
}
