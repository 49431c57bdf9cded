/** The made-up host of the application's pages and of all that books show. */
export const PAGE_HOST = 'velmora.localhost';

/** What the browser's rules call the hosts under which contents run scripts of their own. */
export const CONTENT_HOSTS = 'book-*.localhost';
