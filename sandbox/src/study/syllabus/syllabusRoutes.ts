import { randomUUID } from 'node:crypto';
import { setTimeout as pause } from 'node:timers/promises';

import type { Route, ServiceReply } from '../../http.ts';
import type { Identity } from '../../identity/identity.ts';
import { readSyllabus } from './readSyllabus.ts';
import { readWords } from './readWords.ts';
import { SAMPLE_SYLLABI } from './sampleSyllabi.ts';

/** In milliseconds; the real analysis takes longer. */
const READING_TIME = 4000;

const UNREADABLE: ServiceReply = { status: 422, body: { message: 'No syllabus can be read there' } };
const TYPES: Record<string, string> = {
  pdf: 'application/pdf',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
};

/** Stores syllabi and reads them. */
export class SyllabusDesk {
  private readonly files = new Map<string, Buffer>();

  /** An address that takes one file, from whoever has it. */
  open(origin: string, id: string = randomUUID()): { id: string; uploadUrl: string } {
    return {
      id,
      uploadUrl: `${origin}/syllabus/uploads/${encodeURIComponent(id)}?signature=${randomUUID()}`,
    };
  }

  store(id: string, file: Buffer): void {
    this.files.set(id, file);
  }

  async read(id: string) {
    await pause(READING_TIME);
    const file = this.files.get(id);
    return file ? readSyllabus(await readWords(file)) : null;
  }
}

/** The syllabus service, and the sample syllabi. */
export function syllabusRoutes(identity: Identity, desk: SyllabusDesk): Route[] {
  const forTenant = (answer: Route['answer']) =>
    identity.answer((_account, request) =>
      request.headers['x-tenant-id']
        ? answer(request)
        : { status: 400, body: { message: 'Which tenant asks?' } },
    );
  return [
    {
      method: 'POST',
      path: '/syllabus/v1/ai/syllabuses/upload-url',
      answer: forTenant(({ origin }) => ({ body: desk.open(origin) })),
    },
    {
      method: 'PUT',
      path: '/syllabus/uploads/:id',
      answer: async (request) => {
        // The signature is all that is needed; a user's token has no business here.
        if (request.headers.authorization)
          return { status: 400, body: { message: 'One signature too many' } };
        desk.store(request.params.id ?? '', await request.bytes());
        return { status: 200 };
      },
    },
    {
      method: 'POST',
      path: '/syllabus/v1/ai/syllabuses/:id/analyze',
      answer: forTenant(async ({ params }) => {
        const analysis = await desk.read(params.id ?? '');
        return analysis ? { body: analysis } : UNREADABLE;
      }),
    },
    {
      method: 'GET',
      path: '/syllabus/samples/:name',
      answer: async ({ params: { name = '' } }) => {
        const sample = Object.hasOwn(SAMPLE_SYLLABI, name) ? SAMPLE_SYLLABI[name] : undefined;
        if (!sample) return { status: 404, body: { message: `No such syllabus: ${name}` } };
        const type = TYPES[name.replace(/^.*\./, '')] ?? '';
        return { headers: { 'content-type': type }, body: await sample(new Date()) };
      },
    },
  ];
}
