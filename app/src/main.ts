import { Application } from './start/application.ts';
import { prepareFolders } from './start/folders.ts';
import { claimSingleInstance } from './start/singleInstance.ts';

const folders = prepareFolders();
let application: Application | undefined;
if (await claimSingleInstance(folders.base, () => application?.bringToFront())) {
  application = new Application(folders);
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, () => void application?.quit());
  await application.run();
}
process.exit(0);
