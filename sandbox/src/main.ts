import { openLibrary } from '../library/index.ts';
import { startService } from './service.ts';

/** Runs the local service by itself: `main.ts DATA-FOLDER PORT`. */
const [dataFolder = '.cache/service', port = '4780'] = process.argv.slice(2);
const service = await startService({ dataFolder, port: Number(port) });
console.log(`Local service at ${service.origin}`);
// A new library takes seconds to build: it is there by the time that somebody has signed in.
openLibrary().catch(console.error);
// Started by another process, the service ends with it.
process.on('disconnect', () => process.exit());
