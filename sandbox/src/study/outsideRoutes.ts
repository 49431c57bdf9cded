import type { Route, ServiceRequest } from '../http.ts';
import { renderMessagePage } from '../identity/pages.ts';

const PAGES = [
  { path: '/store', title: 'The shop' },
  { path: '/store/channels/*', title: 'The study-video site' },
  { path: '/store/*', title: 'The shop' },
  { path: '/testprep/*', title: 'Test preparation' },
  { path: '/tavolin/*', title: 'The language application' },
  { path: '/skeld/*', title: 'Job matching' },
];

/** Web sites that the application leads to. Here one page says what was opened. */
export function outsideRoutes(): Route[] {
  return PAGES.map(({ path, title }) => ({
    method: 'GET',
    path,
    answer: (request: ServiceRequest) => {
      const query = request.query.size > 0 ? `?${request.query}` : '';
      return { body: renderMessagePage(title, `You have opened ${request.path}${query}`) };
    },
  }));
}
