import { createServer, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';

export interface OpenPort {
  port: number;
  server: Server;
  /** Names who answers. Whoever asks before that waits. */
  answerWith: (listener: RequestListener) => void;
}

/** Bytes. Contents may have left as many cookies as the browser keeps for a host. */
const MAX_HEADERS = 1024 * 1024;

/** Opens a random loopback port, on which there need not be anything to answer with yet. */
export async function openPort(): Promise<OpenPort> {
  let answerWith: OpenPort['answerWith'] = () => undefined;
  const answering = new Promise<RequestListener>((resolve) => {
    answerWith = resolve;
  });
  const server = createServer({ maxHeaderSize: MAX_HEADERS }, (request, response) => {
    void answering.then((answer) => answer(request, response));
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(0, '127.0.0.1', resolve);
  });
  return { port: (server.address() as AddressInfo).port, server, answerWith };
}
