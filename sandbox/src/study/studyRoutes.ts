import { withOrigin } from '../../library/index.ts';
import type { Route, ServiceReply, ServiceRequest } from '../http.ts';
import type { Account } from '../identity/accounts.ts';
import type { Identity } from '../identity/identity.ts';
import { State } from '../state.ts';
import { listChapterAssets } from './assets/assets.ts';
import {
  findChannel,
  listChapters,
  listCourses,
  listFirstSteps,
  toChannelRecord,
  toPopularEntry,
} from './channelRecords.ts';
import { type Channel, POPULAR } from './channels.table.ts';
import { ExamBook } from './exams/ExamBook.ts';
import { examPreparationRoutes } from './exams/examPreparationRoutes.ts';
import { sectionManagerRoutes } from './exams/sectionManagerRoutes.ts';
import { filmRoutes } from './filmRoutes.ts';
import { MarkBook } from './marks/MarkBook.ts';
import { markRoutes } from './marks/markRoutes.ts';
import { outsideRoutes } from './outsideRoutes.ts';
import { pictureRoutes } from './pictureRoutes.ts';
import { SyllabusDesk, syllabusRoutes } from './syllabus/syllabusRoutes.ts';

/** Who has taken a study-video course without a book, until it is removed. */
const TAKEN_AT_FIRST = ['calculus'];

/** What the job site knows that one can study. */
const MAJORS = [
  'Astronomy',
  'Biology',
  'Chemistry',
  'Computer science',
  'Economics',
  'Mathematics',
  'Music',
  'Physics',
  'Psychology',
  'Statistics',
].map((title, place) => ({ id: `major-${place + 1}`, title }));

const API = '/vantrels/api/v1';
const GONE: ServiceReply = { status: 404, body: { message: 'No such channel' } };

/** The study-video service: its courses, and what of them goes with the user's books. */
export function studyRoutes(dataFolder: string, identity: Identity): Route[] {
  const desk = new SyllabusDesk();
  const exams = new ExamBook(dataFolder);
  const marks = new MarkBook(dataFolder);
  const removed = new State<Record<string, string[]>>(dataFolder, 'removed-channels', {});

  const forUser = (answer: (account: Account, request: ServiceRequest) => unknown) =>
    identity.answer((account, request) => ({ body: withOrigin(answer(account, request), request.origin) }));
  const forChannel =
    (answer: (channel: Channel, request: ServiceRequest) => unknown): Route['answer'] =>
    (request) => {
      const channel = findChannel(request.params.channelId);
      return channel ? forUser(() => answer(channel, request))(request) : GONE;
    };
  const listOwn = ({ profile }: Account) =>
    profile.hasVantrelsAccess
      ? TAKEN_AT_FIRST.filter((id) => !removed.value[profile.id]?.includes(id)).flatMap(
          (id) => findChannel(id) ?? [],
        )
      : [];
  const get = (path: string, answer: Route['answer']): Route => ({ method: 'GET', path: API + path, answer });

  return [
    get('/courses/public', ({ origin }) => ({ body: withOrigin(listCourses(false, false), origin) })),
    get(
      '/courses',
      forUser((_account, { query }) => listCourses(true, query.get('recommendations') === 'true')),
    ),
    get(
      '/recommendations/startWith/courses/:channelId',
      forChannel((channel, { query }) => listFirstSteps(channel, Number(query.get('maxAssets') ?? 3))),
    ),
    {
      method: 'POST',
      path: `${API}/recommendations/helpwith`,
      answer: forUser(() => ({ received: true })),
    },
    get(
      '/channels/popular',
      forUser(() => POPULAR.flatMap((id) => findChannel(id) ?? []).map(toPopularEntry)),
    ),
    get(
      '/channels/own',
      forUser((account) => listOwn(account).map(toChannelRecord)),
    ),
    {
      method: 'DELETE',
      path: `${API}/channels/own/:channelId`,
      answer: forUser(({ profile }, { params }) => {
        removed.change((all) => (all[profile.id] = [...(all[profile.id] ?? []), params.channelId ?? '']));
        return { success: true };
      }),
    },
    get('/channels/:channelId', forChannel(toChannelRecord)),
    get(
      '/channels/:channelId/chapters',
      forChannel((channel) => {
        const chapters = listChapters(channel);
        return { userRecentTopicId: chapters[0]?.topics[1]?.id ?? null, chapters };
      }),
    ),
    get(
      '/channels/:channelId/recommendations',
      forChannel((channel, { query }) => {
        const [chapter = '', topic = ''] = [query.get('chapterName'), query.get('subChapterName')].map(
          String,
        );
        const assets = listChapterAssets(channel, chapter, topic, Number(query.get('maxAssets') ?? 4));
        return { assets: assets.map((asset) => marks.countVotes(asset)) };
      }),
    ),
    get(
      '/access',
      forUser(({ profile }) => ({ hasAccess: profile.hasVantrelsAccess === true })),
    ),
    get(
      '/courses/:courseId/preference',
      forUser(() => ({})),
    ),
    get(
      '/courses/:courseId/settings',
      forUser(() => ({ isAIStudyEnabled: true })),
    ),
    get('/jobmatch/majors', () => ({ body: MAJORS })),
    get(
      '/jobmatch/users/:userId',
      forUser(() => []),
    ),
    {
      method: 'GET',
      path: '/plus/sarvel/api/2.0/pdpredirect/course/:courseId',
      answer: forUser((account, { params }) => ({
        courseId: params.courseId,
        countryCode: account.profile.countryCode,
        isbn: '9780000000002',
        isIA: true,
      })),
    },
    ...syllabusRoutes(identity, desk),
    ...sectionManagerRoutes(identity, exams, desk),
    ...examPreparationRoutes(API, identity, exams, desk),
    ...markRoutes(API, identity, marks),
    ...filmRoutes(API),
    ...pictureRoutes(),
    ...outsideRoutes(),
  ];
}
