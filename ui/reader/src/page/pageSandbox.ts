/**
 * What pages of a book may do, whichever host they run on. This keeps them from leading the reader's window elsewhere
 * (no "top-navigation"), from stopping it with alerts ("modals") and from storing files ("downloads").
 */
export const PAGE_SANDBOX = 'allow-same-origin allow-scripts allow-forms allow-popups allow-presentation';
