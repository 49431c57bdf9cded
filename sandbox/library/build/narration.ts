import { readFile } from 'node:fs/promises';
import { join } from 'node:path';

/** The spoken sentences of a page, in seconds of its audio file, which is named like the page. */
export type Narration = { id: string; begin: number; end: number }[];

export async function readNarration(folder: string, page: string): Promise<Narration | undefined> {
  const text = await readFile(join(folder, 'narration', `${page}.json`), 'utf8').catch(() => undefined);
  return text === undefined ? undefined : (JSON.parse(text) as Narration);
}

export function toMediaOverlay(page: string, narration: Narration): string {
  const sentences = narration.map(
    ({ id, begin, end }) => `      <par id="par-${id}">
        <text src="../text/${page}.xhtml#${id}"/>
        <audio src="../media/${page}.m4a" clipBegin="${begin}s" clipEnd="${end}s"/>
      </par>`,
  );
  return `<?xml version="1.0" encoding="UTF-8"?>
<smil xmlns="http://www.w3.org/ns/SMIL" xmlns:epub="http://www.idpf.org/2007/ops" version="3.0">
  <body>
    <seq id="page" epub:textref="../text/${page}.xhtml" epub:type="bodymatter">
${sentences.join('\n')}
    </seq>
  </body>
</smil>
`;
}
