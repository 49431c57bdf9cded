import { startService } from './service.ts';

/** Runs the local service by itself: `main.ts DATA-FOLDER PORT`. */
const [dataFolder = '.cache/service', port = '4780'] = process.argv.slice(2);
const service = await startService({ dataFolder, port: Number(port) });
console.log(`Local service at ${service.origin}`);
// Started by another process, the service ends with it.
process.on('disconnect', () => process.exit());
