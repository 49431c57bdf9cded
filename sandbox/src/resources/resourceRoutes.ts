import { LIBRARY, type ResourceTopic, withOrigin } from '../../library/index.ts';
import type { Route } from '../http.ts';
import { type Identity, SIGNED_OUT } from '../identity/identity.ts';

type Node = Partial<ResourceTopic> | ResourceTopic['subtopic'][number];

/** What the resources panel asks of the service itself, when it was given no list. */
export function resourceRoutes(identity: Identity): Route[] {
  return [
    // Asked to find out whether the service can be reached.
    { method: 'HEAD', path: '/tarvik/api', answer: () => ({ status: 200 }) },
    {
      method: 'GET',
      path: '/tarvik/api/books/:bookId/resources',
      answer: ({ headers, params, origin }) => {
        if (!headers.appid) return { status: 403, body: { message: 'Which application asks?' } };
        const account = identity.findAccount({ headers: { authorization: String(headers.token ?? '') } });
        if (!account) return SIGNED_OUT;
        const book = LIBRARY.find(({ item }) => item.product_id === params.bookId);
        if (!book) return { status: 404, body: { message: `No such book: ${params.bookId}` } };
        const role = account.role === 'instructor' ? 'teacher' : 'student';
        return { body: { resources: withOrigin(listForRole(book.resources, role), origin) } };
      },
    },
  ];
}

/** Leaves out what is meant for others, and topics that are empty then. */
function listForRole<Entry extends Node>(nodes: Entry[], role: string): Entry[] {
  return nodes.flatMap((node) => {
    const roles = node.limitByRoles?.map((name) => name.toLowerCase());
    if (roles && !roles.includes(role)) return [];
    if (!('subtopic' in node) || !node.subtopic) return node;
    const subtopic = listForRole(node.subtopic, role);
    return subtopic.length > 0 ? { ...node, subtopic } : [];
  });
}
