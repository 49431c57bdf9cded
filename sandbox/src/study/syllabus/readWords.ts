import { inflateSync } from 'node:zlib';

import { fromBufferPromise } from 'yauzl';

/** The lines of a PDF or DOCX file; none when it holds no words that can be read. */
export async function readWords(file: Buffer): Promise<string[]> {
  const isPdf = file.subarray(0, 5).toString('latin1') === '%PDF-';
  const lines = isPdf ? readPdf(file) : await readDocx(file).catch(() => []);
  return lines.map((line) => line.replaceAll(/\s+/g, ' ').trim()).filter(Boolean);
}

/** Knows the documents that set their texts in plain letters. */
function readPdf(file: Buffer): string[] {
  // Taken apart at its ends, a file is read in one pass, however many streams it begins.
  const parts = file
    .toString('latin1')
    .split(/\r?\n?endstream/)
    .slice(0, -1);
  return parts.flatMap((part) => {
    const start = part.search(/(?<=stream\r?\n)/);
    return start < 0 ? [] : readContent(unpack(part.slice(start)));
  });
}

function unpack(content: string): string {
  try {
    return inflateSync(Buffer.from(content, 'latin1')).toString('latin1');
  } catch {
    return content;
  }
}

const SHOWN_TEXT = /\(((?:\\.|[^\\()])*)\)?|(\bT[dDm*]|\bBT)\b/gs;

function readContent(content: string): string[] {
  const lines = [''];
  for (const [, text, move] of content.matchAll(SHOWN_TEXT)) {
    if (move) lines.push('');
    else lines.push(lines.pop() + (text ?? '').replaceAll(/\\([\\()])/g, '$1'));
  }
  return lines;
}

async function readDocx(file: Buffer): Promise<string[]> {
  const archive = await fromBufferPromise(file, { lazyEntries: true });
  for await (const entry of archive.eachEntry()) {
    if (entry.fileName !== 'word/document.xml') continue;
    const chunks: Buffer[] = [];
    for await (const chunk of await archive.openReadStreamPromise(entry)) chunks.push(chunk as Buffer);
    const markup = Buffer.concat(chunks).toString('utf8');
    return markup
      .split('</w:p>')
      .map((paragraph) => decode(paragraph.replaceAll('<w:tab/>', ' ').replaceAll(/<[^<>]+>/g, '')));
  }
  return [];
}

const ENTITIES: Record<string, string> = { lt: '<', gt: '>', quot: '"', apos: "'", amp: '&' };

function decode(text: string): string {
  return text.replaceAll(/&(\w+);/g, (whole, name: string) => ENTITIES[name] ?? whole);
}
