import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { parseArgs } from 'node:util';

import { startService } from '@velmora/sandbox';

import { startDrivenApplication } from '../tests/support/drivenApplication.ts';
import { type Account, signIn } from '../tests/support/signIn.ts';

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string', default: 'student' },
    size: { type: 'string', default: '1380x768' },
    language: { type: 'string', default: 'en-us' },
    dark: { type: 'boolean', default: false },
  },
});
const [route, file] = positionals;
if (!route || !file) {
  console.log(
    'npm run look -- ROUTE FILE.png [--as instructor] [--size 1024x700] [--language de-de] [--dark]',
  );
  process.exit(2);
}

/** Shows a place of the application as a signed-in user of the local service sees it. */
const dataFolder = mkdtempSync(join(tmpdir(), 'velmora-look-'));
const service = await startService({ dataFolder: join(dataFolder, 'service'), port: 0 });
const application = await startDrivenApplication({ service: service.origin, dataFolder });
const page = await application.mainPage();
const [width = 1380, height = 768] = values.size.split('x').map(Number);
await page.setViewportSize({ width, height });
await page.emulateMedia({ colorScheme: values.dark ? 'dark' : 'light' });

const at = (path: string) => {
  const address = new URL(path, 'http://velmora.localhost');
  address.searchParams.set('locale', values.language);
  return address.href;
};
await page.goto(at('/login'));
if (route !== '/login') {
  await signIn(page, values.as as Account);
  await page.goto(at(route));
}
await page.getByRole('heading').first().waitFor();
await page.waitForLoadState('networkidle');
await page.screenshot({ path: file });
console.log(`${route} is in ${file}`);
await application.stop();
await service.close();
rmSync(dataFolder, { recursive: true, force: true });
process.exit(0);
