import { startService } from '@velmora/sandbox';
import { expect, test } from 'vitest';

import { startDrivenApplication } from './support/drivenApplication.ts';
import { signIn } from './support/signIn.ts';

test('a syllabus becomes the exams on the home page, also when the network has been away', async () => {
  const service = await startService();
  const application = await startDrivenApplication({ service: service.origin });
  const page = await application.mainPage();
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const dates = () => page.getByRole('textbox', { name: 'Date' });
  try {
    await signIn(page, 'pack');
    await page.getByRole('tab', { name: 'Science 101' }).click();
    await page.getByRole('tab', { name: 'Exams' }).click();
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
  } finally {
    await application.stop();
    await service.close();
  }
});
