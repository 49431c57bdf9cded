import { mkdtemp, rm } from 'node:fs/promises';
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';

import { annotationRoutes } from './annotations/annotationRoutes.ts';
import { classRoutes } from './classes/classRoutes.ts';
import { contentRoutes } from './content/contentRoutes.ts';
import { type Fault, Faults } from './faults.ts';
import { matchPath, type Route, sendReply, type ServiceReply, toServiceRequest } from './http.ts';
import { Identity } from './identity/identity.ts';
import { identityRoutes } from './identity/identityRoutes.ts';
import { libraryRoutes } from './library/libraryRoutes.ts';
import { mediaRoutes } from './media/mediaRoutes.ts';
import { resourceRoutes } from './resources/resourceRoutes.ts';
import { studyRoutes } from './study/studyRoutes.ts';
import { tutorRoutes } from './tutor/tutorRoutes.ts';

export interface ServiceOptions {
  /** Where the service keeps what it was told: accounts' notes, sessions. Otherwise it forgets all at its end. */
  dataFolder?: string;
  /** Any free one otherwise. */
  port?: number;
  /** Lets pages of other origins read the answers; the application needs no such leave. */
  crossOrigin?: boolean;
}

export interface Service {
  origin: string;
  faults: Faults;
  identity: Identity;
  close(): Promise<void>;
}

/** Starts the local service: everything that the application asks of the real one, on this machine. */
export async function startService(options: ServiceOptions = {}): Promise<Service> {
  const dataFolder = options.dataFolder ?? (await mkdtemp(join(tmpdir(), 'velmora-service-')));
  const faults = new Faults();
  const identity = new Identity(dataFolder);
  const routes: Route[] = [
    ...contentRoutes(),
    ...identityRoutes(identity),
    ...libraryRoutes(identity),
    ...mediaRoutes(),
    ...resourceRoutes(identity),
    ...tutorRoutes(identity),
    ...studyRoutes(dataFolder, identity),
    ...annotationRoutes(dataFolder, identity),
    ...classRoutes(dataFolder, identity),
    faultRoute(faults),
  ];

  const server = createServer((request, response) => {
    const address = [request.url ?? '/', `http://${request.headers.host}`] as const;
    // "//" is none, and any page in a browser of this machine can ask for it.
    if (!URL.canParse(...address)) {
      response.writeHead(400).end();
      return;
    }
    const url = new URL(...address);
    if (options.crossOrigin) allowOrigin(response, request.headers.origin);
    if (options.crossOrigin && request.method === 'OPTIONS') {
      response.writeHead(204).end();
      return;
    }
    const answer = async (): Promise<ServiceReply> => {
      for (const route of routes) {
        const params = route.method === request.method ? matchPath(route.path, url.pathname) : null;
        if (params) return route.answer(toServiceRequest(request, url, params));
      }
      return { status: 404, body: { message: `No such address: ${url.pathname}` } };
    };
    void respond(response, faults.take(url.pathname), answer);
  });

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(options.port ?? 0, '127.0.0.1', resolve);
  });
  return {
    origin: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    faults,
    identity,
    close: async () => {
      await new Promise((resolve) => {
        server.close(resolve);
        server.closeAllConnections();
      });
      if (!options.dataFolder) await rm(dataFolder, { recursive: true, force: true });
    },
  };
}

async function respond(
  response: ServerResponse,
  fault: Fault | undefined,
  answer: () => Promise<ServiceReply>,
): Promise<void> {
  try {
    if (fault?.silent) return;
    if (fault?.delay) await pause(fault.delay);
    const reply = fault?.status || fault?.body !== undefined ? failOnRequest(fault) : await answer();
    if (fault?.cutAfter !== undefined) cutConnection(response, fault.cutAfter);
    await sendReply(response, reply);
  } catch (error) {
    if (response.headersSent) response.destroy();
    else await sendReply(response, { status: 500, body: { message: String(error) } });
  }
}

function failOnRequest({ status = 200, body }: Fault): ServiceReply {
  const headers = { 'content-type': 'application/json' };
  return { status, headers, body: body ?? JSON.stringify({ message: 'On request' }) };
}

function cutConnection(response: ServerResponse, bytes: number): void {
  const socket = response.socket;
  if (!socket || bytes === 0) {
    response.destroy();
    return;
  }
  const start = socket.bytesWritten;
  const write = response.write.bind(response);
  response.write = ((...args: Parameters<typeof write>) => {
    if (socket.bytesWritten - start >= bytes) socket.destroy();
    return write(...args);
  }) as typeof response.write;
}

function allowOrigin(response: ServerResponse, origin = '*'): void {
  response.setHeader('access-control-allow-origin', origin);
  response.setHeader('access-control-allow-credentials', 'true');
  response.setHeader('access-control-allow-methods', 'GET, POST, PUT, DELETE, HEAD');
  response.setHeader(
    'access-control-allow-headers',
    'content-type, authorization, x-authorization, apikey, x-tenantkey, x-tenantid, userid, isdeeplink, correlation-id, x-tenant-id',
  );
}

function faultRoute(faults: Faults): Route {
  return {
    method: 'POST',
    path: '/faults',
    answer: async (request) => {
      faults.set(await request.json<Fault[]>());
      return { status: 204 };
    },
  };
}
