import { streamBookDownload } from '../../app/src/download/streamBookDownload.ts';
import { unpackArchive } from '../../app/src/files/unpackArchive.ts';
import { askDirectly } from '../../tests/support/askDirectly.ts';

/** Does one piece of work of the main process and prints the most memory that it took, in kilobytes. */
const [work, source = '', folder = ''] = process.argv.slice(2);
if (work === 'unpack') await unpackArchive(source, folder);
else {
  const request = { fileUrl: source, fileSavePath: `${folder}/archive`, book: { id: '1' } };
  await streamBookDownload(request, {
    folder,
    ask: askDirectly,
    tell: () => undefined,
  });
}
console.log(`\n${process.resourceUsage().maxRSS}`);
