import { defineService } from '@velmora/framework/clients';
import { env } from '@velmora/framework/environment';
import { EventSourceParserStream } from 'eventsource-parser/stream';

/** A piece of an answer; the last one says "done". */
interface AnswerPiece {
  requestId: string;
  streamStatus: string;
  /** The last piece need not have any. */
  text?: string;
}

/** As far as an answer has come. */
export interface Answer {
  requestId: string;
  streamStatus: string;
  /** Markup, which may end within a tag. */
  text: string;
}

const tutorService = defineService({
  address: () => env.QUILLON.STREAM_BASE_URL,
  headers: ({ token }) => ({ authorization: token && `Bearer ${token}` }),
});

/** Whether the service has a tutor for the book. */
export async function isTutorOffered(bookId: string): Promise<boolean> {
  try {
    const path = `/tutor/${encodeURIComponent(bookId)}`;
    const { data } = await tutorService().get<{ isOffered?: boolean } | null>(path, {
      timeout: env.QUILLON_URL_TIMEOUT,
    });
    return data?.isOffered === true;
  } catch {
    return false;
  }
}

/** Gives the answer as it grows. Fails when the stream breaks off, or falls silent, before it is done. */
export async function* streamAnswer(
  bookId: string,
  text: string,
  signal: AbortSignal,
): AsyncGenerator<Answer> {
  const silence = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const waitAnew = () => {
    clearTimeout(timer);
    timer = setTimeout(() => silence.abort(new Error('The tutor fell silent.')), env.QUILLON_URL_TIMEOUT);
  };
  waitAnew();
  try {
    const { data } = await tutorService().post<ReadableStream<Uint8Array<ArrayBuffer>>>(
      '/answers',
      { bookId, text },
      { adapter: 'fetch', responseType: 'stream', signal: AbortSignal.any([signal, silence.signal]) },
    );
    const answer: Answer = { requestId: '', streamStatus: '', text: '' };
    const events = data.pipeThrough(new TextDecoderStream()).pipeThrough(new EventSourceParserStream());
    for await (const event of events) {
      waitAnew();
      const piece = JSON.parse(event.data) as AnswerPiece;
      Object.assign(answer, piece, { text: answer.text + (piece.text ?? '') });
      yield { ...answer };
      if (answer.streamStatus === 'done') return;
    }
    throw new Error('The answer broke off.');
  } finally {
    clearTimeout(timer);
  }
}
