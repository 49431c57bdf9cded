import { LIBRARY, listShelf, openLibrary, readBookContents, withOrigin } from '../../library/index.ts';
import type { Route } from '../http.ts';
import type { Identity } from '../identity/identity.ts';
import { sendLibraryFile } from './sendLibraryFile.ts';

/** Bookshelves, book archives, page labels and resources. */
export function libraryRoutes(identity: Identity): Route[] {
  let folder: Promise<string> | undefined;
  const findBook = (productId: string | null | undefined) =>
    LIBRARY.find(({ item }) => item.product_id === productId);

  return [
    {
      // The user's books for one of the two products.
      method: 'GET',
      path: '/sarvel/api/:version/bookshelf',
      answer: identity.answer((account, { query, origin }) => {
        const product = query.get('product') === 'zintra' ? 'zintra' : 'kestro';
        return { body: account.hasNoBooks ? [] : listShelf(account.role, product, origin) };
      }),
    },
    {
      // Covers, archives and resource files.
      method: 'GET',
      path: '/library/*',
      answer: async (request) =>
        sendLibraryFile(await (folder ??= openLibrary()), request.params.rest ?? '', request),
    },
    {
      method: 'GET',
      path: '/dravel/api/contenttoc/v1/assets/hotspot',
      answer: identity.answer((_account, { query, origin }) => {
        const book = findBook(query.get('productId'));
        return { body: book ? [{ resources: withOrigin(book.resources, origin) }] : [] };
      }),
    },
    {
      // The contents of a book by its product id or its own.
      method: 'GET',
      path: '/dravel/api/contenttoc/v2/assets/:id',
      answer: identity.answer(async (_account, { params }) => {
        const contents = await readBookContents(await (folder ??= openLibrary()), params.id ?? '');
        return contents ? { body: contents } : { status: 404, body: { message: 'No such book' } };
      }),
    },
    ...['pagelabels', 'pagelabels-sin'].map((region): Route => ({
      method: 'GET',
      path: `/content/${region}/:file`,
      answer: ({ params }) => {
        const labels = findBook(params.file?.replace(/\.json$/, ''))?.pageLabels;
        return labels ? { body: labels } : { status: 404, body: { message: 'No page labels' } };
      },
    })),
    ...['domains', 'desktop-domains'].map((name): Route => ({
      method: 'GET',
      path: `/content/${name}.json`,
      answer: () => ({ body: DELIVERY_MAPPINGS }),
    })),
  ];
}

/** For each kind of Kestro book the content host and path, and the host that delivers it. */
const DELIVERY_MAPPINGS = {
  KESTRO_EPUB: '127.0.0.1/content/epub##https://books.cdn.velmora.example',
  KESTRO_PDF: '127.0.0.1/content/spdf/production##https://pages.cdn.velmora.example',
};
