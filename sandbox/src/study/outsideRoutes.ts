import type { Route, ServiceRequest } from '../http.ts';
import { renderMessagePage } from '../identity/pages.ts';
import { QUESTIONS } from './assets/questions.table.ts';
import { toSegment } from './toSegment.ts';

const PAGES = [
  { path: '/store', title: 'The shop' },
  { path: '/store/channels/*', title: 'The study-video site' },
  { path: '/store/*', title: 'The shop' },
  { path: '/testprep/*', title: 'Test preparation' },
  { path: '/tavolin/*', title: 'The language application' },
  { path: '/skeld/*', title: 'Job matching' },
];

const LEARNED: Readonly<Record<string, string>> = { en_us: 'en', br: 'pt-BR', cz: 'cs', ua: 'uk' };

/** Where the language application takes over a user that the reader has signed in. */
const signInToLearn: Route = {
  method: 'POST',
  path: '/tavolin/v1/auth/signin-velmora',
  answer: async (request) => {
    const form = await request.form();
    const code = form.get('target_lang') ?? '';
    if (!form.get('token'))
      return { status: 401, body: renderMessagePage('The language application', 'Nobody is signed in.') };
    const language = new Intl.DisplayNames('en', { type: 'language' }).of(LEARNED[code] ?? code);
    return {
      body: renderMessagePage(
        'The language application',
        `You are signed in, and ready to learn ${language}.`,
      ),
    };
  },
};

/** Web sites that the application leads to. Here one page says what was opened. */
export function outsideRoutes(): Route[] {
  const pages = PAGES.map(({ path, title }): Route => ({
    method: 'GET',
    path,
    answer: (request: ServiceRequest) => {
      const query = request.query.size > 0 ? `?${request.query}` : '';
      const opened = `You have opened ${request.path}${query}.`;
      return { body: renderMessagePage(title, [opened, ...findAnswer(request.path)].join(' ')) };
    },
  }));
  return [signInToLearn, ...pages];
}

/** What is right, on the page of a topic with a question. */
function findAnswer(path: string): string[] {
  const topic = path.split('/').at(-1);
  const question = Object.entries(QUESTIONS).find(([title]) => toSegment(title) === topic)?.[1];
  const [right] = question?.answers ?? [];
  return right ? [`The right answer to its question: ${toPlainText(right)}`] : [];
}

function toPlainText(formula: string): string {
  const signs = formula.replaceAll('\\lambda', 'λ').replaceAll('\\,', ' ');
  return signs.replaceAll(/\\(?:[()]|mathrm)?|[{}]/g, '');
}
