import { prepareFolders } from './settings/folders.ts';
import { SettingError } from './settings/settingError.ts';
import { BrowserError } from './shell/browserProcess.ts';
import type { Application } from './start/application.ts';
import { begin } from './start/beginning.ts';
import { claimSingleInstance, MeetingPointError } from './start/singleInstance.ts';
import { keepSpareRoom } from './start/spareRoom.ts';

// Windows close while something is still asked of them; that ends nothing but what was asked.
process.on('unhandledRejection', (error) => console.error('Something failed that nothing waits for:', error));
// The terminal that started it may be closed, and what is printed then has nowhere to go.
for (const output of [process.stdout, process.stderr]) output.on('error', () => undefined);

void run();

async function run(): Promise<void> {
  try {
    const folders = prepareFolders();
    let application: Application | undefined;
    if (await claimSingleInstance(folders.base, () => application?.bringToFront() ?? true)) {
      keepSpareRoom(folders.base);
      const beginning = await begin(folders);
      // The browser takes its time to come up. All else of this program is read meanwhile.
      const program = await import('./start/application.ts');
      application = new program.Application(beginning);
      // A terminal sends them to every process of the application, and the start script once more.
      for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => void application?.quit());
      await application.run();
    } else {
      console.log('Velmora+ is running already: its window is in front now.');
    }
    process.exit(0);
  } catch (error) {
    const isPlain = [BrowserError, MeetingPointError, SettingError].some((kind) => error instanceof kind);
    const { syscall, message } = error as NodeJS.ErrnoException;
    if (syscall) console.error(`Velmora+ can't use its files: ${message}`);
    else console.error(isPlain ? message : error);
    process.exit(1);
  }
}
