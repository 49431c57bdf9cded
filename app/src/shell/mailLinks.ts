import { randomUUID } from 'node:crypto';

/** New in each run and told to the browser alone: other users of the machine reach the port as well. */
const PATH = `/${randomUUID()}?to=`;

/** What the browser's settings say of mail links: that they lead to a page of the host. */
export function leadMailTo(host: string) {
  const url = `http://${host}${PATH}%s`;
  const handler = { protocol: 'mailto', url, title: host, default: true };
  return { enabled: true, registered_protocol_handlers: [handler], ignored_protocol_handlers: [] };
}

/** The mail link in whose place the browser asks for the address. */
export function readMailLink(address: string, origin: string): string | undefined {
  const link = address.startsWith(origin + PATH) ? new URL(address).searchParams.get('to') : undefined;
  return link?.startsWith('mailto:') ? link : undefined;
}
