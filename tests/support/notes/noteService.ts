/*
 * Answers axios requests from the sandbox's own note routes, inside the process. A client from
 * `connect` passes each request through `step`, then the routes, then `step` again, so a test can
 * fail, delay or repeat it at either point. All clients of one service share its book.
 */
import axios, { AxiosError, type AxiosInstance, type InternalAxiosRequestConfig } from 'axios';

import { noteRoutes } from '../../../sandbox/src/annotations/annotationRoutes.ts';
import { NoteBook } from '../../../sandbox/src/annotations/noteBook.ts';
import type { ServiceRequest } from '../../../sandbox/src/http.ts';

export type RequestStep = 'request' | 'answer';

/** A request that arrives a second time, once this settles. */
export interface Repetition {
  arrival: Promise<void>;
}

/** The request is given up before it arrives, and carried out all the same. */
export class LateRequest extends Error {
  readonly arrival: Promise<void>;

  constructor(arrival: Promise<void>) {
    super('The time is over.');
    this.arrival = arrival;
  }
}

/** The local service's notes without a network: `step` is awaited on the way there and back, and may fail. */
export class NoteService {
  readonly book: NoteBook;

  constructor(now: () => number) {
    this.book = new NoteBook(undefined, now);
  }

  connect(
    userId: string | undefined,
    step: (step: RequestStep, method: string) => Promise<Repetition | void>,
  ): AxiosInstance {
    // The user's id doubles as the session token; `answer` hands it to the routes as the signed-in
    // user.
    const headers = {
      apikey: 'k',
      'X-TenantKey': 't',
      'X-TenantId': 'i',
      'x-authorization': userId,
      userid: userId,
    };
    return axios.create({
      baseURL: 'http://service/ombrin/api/v4',
      headers,
      adapter: async (config) => {
        try {
          const repetition = await step('request', config.method ?? '');
          // The repeated request is carried out for its effect on the book; its reply goes
          // nowhere.
          void repetition?.arrival.then(() => this.answer(config));
        } catch (error) {
          if (error instanceof LateRequest) void error.arrival.then(() => this.answer(config));
          throw error;
        }
        const reply = await this.answer(config);
        // A failure here comes after the book has changed: the caller sees an error although the
        // request was carried out.
        await step('answer', config.method ?? '');
        const response = { ...reply, statusText: '', headers: {}, config, request: {} };
        // Axios leaves the check of the status to its adapter, so this one must reject by itself.
        if (reply.status < 400) return response;
        throw new AxiosError(`Status ${reply.status}`, undefined, config, {}, response);
      },
    });
  }

  private async answer(config: InternalAxiosRequestConfig): Promise<{ status: number; data: unknown }> {
    const url = new URL(axios.getUri(config));
    const routes = noteRoutes(this.book, ({ headers }) => headers['x-authorization'] as string | undefined);
    // Axios gives the method in lower case, the routes name it in upper case. Without a match the
    // reply is 404.
    const route = routes.find(
      ({ method, path }) => method === config.method?.toUpperCase() && path === url.pathname,
    );
    const headers = Object.fromEntries(
      Object.entries(config.headers.toJSON()).map(([name, value]) => [name.toLowerCase(), value]),
    );
    const json = async () => JSON.parse(config.data as string) as never;
    const request = { query: url.searchParams, headers, json } as unknown as ServiceRequest;
    const { status = 200, body } = (await route?.answer(request)) ?? { status: 404 };
    // The clone keeps the client from holding objects of the book.
    return { status, data: structuredClone(body) };
  }
}
