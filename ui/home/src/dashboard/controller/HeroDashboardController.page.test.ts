/*
 * Runs HeroDashboardController against a DashboardHost and the page's stores, and checks what ends
 * up in the hero's store. Tests typically fill the shelf with show, open a tab through
 * setDesktopHeroDashboard or setHeroDashboard, and read the outcome through hero. The network
 * counts as off unless a test turns navigator.onLine on. Where order matters, a test holds the
 * answer of fetch back in a promise and lets it go only after the tab or the user has changed. The
 * open tab and the stores live outside the controller, so what one test puts there can reach the
 * next unless it is set anew.
 */
import { EventProvider } from '@velmora/framework/analytics';
import { eventBus } from '@velmora/framework/bus';
import { registerPageStores } from '@velmora/framework/page';
import { getStore } from '@velmora/framework/stores';
import { describeLanguages } from '@velmora/framework/texts';
import { ASSET_STORE } from '@velmora/pipeline/assets';
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';

import { loadSampleEnvironment } from '../../../../../tests/support/sampleEnvironment.ts';
import { sampleBook } from '../../shelf/sampleShelf.ts';
import { DashboardHost } from '../host/DashboardHost.ts';
import { describeHero } from './describeHero.ts';
import { HeroDashboardController } from './HeroDashboardController.tsx';

let controller: HeroDashboardController;
let host: DashboardHost;

beforeAll(async () => {
  await loadSampleEnvironment();
  const languages = [
    { code: 'en-us', name: 'English' },
    { code: 'it-it', name: 'Italiano' },
  ];
  // The languages store is needed by the test that switches to Italian, the asset store by the one
  // that numbers contents. Both are registered once and shared by the tests below.
  registerPageStores([describeLanguages({ languages }), ASSET_STORE]);
});

beforeEach(() => {
  vi.spyOn(EventProvider.getEventManager(), 'dispatch').mockImplementation(() => {});
  // No service answers here.
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  // The open tab is kept on the class and not on the instance, so a new controller alone would go
  // on with the tab of the test before.
  HeroDashboardController.activeCourseTab = null;
  host = new DashboardHost(crypto.randomUUID());
  controller = new HeroDashboardController(host);
});

/**
 * One id fills the shelf id, the product id and the book id, while bookId gets the suffix "-book".
 * Thus '7' gives product '7' and bookId '7-book', which is the pair that the collections of the
 * tabs below have to name. Members given last win over these defaults.
 */
const book = (id: string, members = {}) =>
  sampleBook({ id, product_id: id, book_id: id, bookId: `${id}-book`, book_title: `Book ${id}`, ...members });
const show = (...books: ReturnType<typeof book>[]) => getStore('bookshelves')!.setBooks(books);
const hero = () => host.props.herobanner;

test.each([
  { name: 'a shelf of archived and expired books', books: [{ isArchived: true }, { course_expired: true }] },
  { name: 'an empty shelf', books: [] },
])('$name gives the welcome', ({ books }) => {
  // Each book is ruled out by one mark only, archived or expired, so the welcome shows that either
  // mark is enough. No book is left to choose, and setDesktopHeroDashboard starts from an empty
  // tab.
  show(...books.map((members, index) => book(String(index), members)));
  controller.setDesktopHeroDashboard();
  expect(hero().bannerType).toBe('MARKETING_TEMPLATE');
  expect(hero().isVantrelsAccessFetched).toBe(true);
});

test('shows the first book at once, without a network too', () => {
  show(book('7', { course_id: 'c1', courseName: 'Tides', channel_id: 'physics' }), book('8'));
  controller.setDesktopHeroDashboard();
  // The callback handed to fetchActiveBookVantrelsAccess has to run even with the network off,
  // because the hero is built inside it. If it waited for an answer, the record would still be
  // empty here.
  expect(hero()).toMatchObject({
    bannerType: 'BOOK',
    heroHeading: 'Tides',
    titleInfo: { product_id: '7', course_id: 'c1' },
    isUserBookPreferenceFetched: true,
  });
  expect(hero().heroContentCard?.title).toBe('Book 7');
});

test('of the tabs the active one counts; without one there is the welcome', () => {
  show(book('7'), book('8'));
  const tabs = ['7', '8'].map((id) => ({
    id,
    collection: [{ productId: id, bookId: `${id}-book`, courseId: null }],
  }));
  // The first tab holds book 7 and the second book 8, and only the second is active. Seeing
  // product 8 proves that the choice follows the active mark and not the order of the list.
  controller.setHeroDashboard({ courseList: tabs.map((tab) => ({ ...tab, active: tab.id === '8' })) });
  expect(hero().titleInfo?.product_id).toBe('8');
  controller.setHeroDashboard({ courseList: tabs });
  // An empty object and null mean different things: {} stands for tabs of which none is active,
  // null for a list without tabs. Both make setActiveDashboard fall back to the shelf.
  expect([HeroDashboardController.activeCourseTab, hero().bannerType]).toEqual([{}, 'MARKETING_TEMPLATE']);
  controller.setHeroDashboard({ courseList: [] });
  expect(HeroDashboardController.activeCourseTab).toBeNull();
});

test('numbers the contents past hidden entries, and forgets the chapter of a former book', () => {
  // Only 'b' is hidden. It must vanish from the contents yet keep its number 2, so that 'c' stays
  // 3 and 'd' stays 4; counting after the filter would give 'c::2' and 'd::3'.
  const children = ['a', 'b', 'c', 'd'].map((id) => ({ id, title: id, display: id !== 'b' }));
  const setAsset = (id: string, nodes: typeof children) =>
    getStore('asset')!.setAsset({ id, productId: id, bookId: id, slates: [], children: nodes });
  setAsset('7', children);
  setAsset('8', children.slice(0, 2));
  show(book('7', { last_location_read_id: 'd' }), book('8', { last_location_read_id: 'gone' }));

  controller.setDesktopHeroDashboard();
  const { data, chapterId } = hero().tableOfContents!;
  expect(data!.children.map(({ id }) => id)).toEqual(['a::1', 'c::3', 'd::4']);
  // The shelf knows the chapter as plain 'd', but the contents use the id with its path. The match
  // found while the tree is built turns one into the other.
  expect(chapterId).toBe('d::4');

  show(book('8', { last_location_read_id: 'gone' }));
  controller.setDesktopHeroDashboard();
  // No node of book 8 is called 'gone', so the raw id stays. Had userLastVisitedId not been
  // cleared before the tree was built, 'd::4' of book 7 would turn up here.
  expect(hero().tableOfContents!.chapterId).toBe('gone');
});

test('what is told late of one course changes nothing in another', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(true);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  let allowFirst = (_answer: Response) => {};
  // Kept open so that the answer for c1 arrives only after c2 was chosen; requests without
  // courseId=c1 are rejected at once.
  const first = new Promise<Response>((resolve) => (allowFirst = resolve));
  vi.spyOn(window, 'fetch').mockImplementation((address) =>
    new Request(address).url.includes('courseId=c1') ? first : Promise.reject(new TypeError('No answer')),
  );
  const bought = { channel_id: 'physics', channel_mapping_type: 'EXACT' };
  // Both entries are product 7 with the same bookId, so nothing but the course tells them apart.
  show(...['c1', 'c2'].map((course_id) => book('7', { course_id, ...bought })));
  const choose = (courseId: string) => {
    const collection = [{ productId: '7', bookId: '7-book', courseId }];
    controller.setHeroDashboard({ courseList: [{ id: courseId, collection, active: true }] });
    controller.followAccess();
  };
  choose('c1');
  choose('c2');
  allowFirst(Response.json({ hasAccess: true }));
  const access = () => getStore('bookshelves')!.getAllBooks()[0]?.hasAccessToExactOrLiteMatch;
  // Waiting for the shelf to record the access makes sure that the late answer was really handled.
  // Without it the next check could pass merely because nothing had happened yet.
  await vi.waitFor(() => expect(access()).toBe(true));
  expect([hero().titleInfo?.course_id, hero().bannerType]).toEqual(['c2', 'BOOK']);
  choose('c1');
  // The access learned meanwhile is not lost: choosing c1 again shows the book with its channel
  // straight away.
  expect([hero().titleInfo?.course_id, hero().bannerType]).toEqual(['c1', 'BOOK_WITH_CHANNEL']);
});

test('a course that is removed late leaves the tab that is open by then', async () => {
  let answer = () => {};
  const busy = new Promise<void>((resolve) => (answer = resolve));
  vi.spyOn(window, 'fetch').mockImplementation(() => busy.then(() => Response.json({})));
  controller.init();
  onTestFinished(() => controller.cleanup());
  show(book('7'), book('8'));
  const open = (collection: object) =>
    controller.setHeroDashboard({
      courseList: [{ id: 't', collection: [collection], active: true }] as never,
    });
  open({ channelId: 'calculus' });
  // The promise is kept instead of awaited, so that the other tab opens while the removal still
  // waits for its answer.
  const removal = controller.onRemoveCourse();
  open({ productId: '8', bookId: '8-book', courseId: null });
  answer();
  expect(await removal).toBe(true);
  expect(hero().titleInfo?.product_id).toBe('8');
});

test('opens the book at the page that was typed, and the next time where it was left', () => {
  show(book('7'));
  controller.setDesktopHeroDashboard();
  const open = vi.spyOn(host, 'handleBookClick').mockImplementation(() => {});
  controller.onGoToPageNoChange(' 12 ');
  controller.handleCtaClick();
  controller.handleCtaClick();
  // The seventh argument of handleBookClick carries the page. ' 12 ' arrives trimmed as '12' on
  // the first click, and the second click gets null, because a typed page counts for one opening
  // only.
  expect(open.mock.calls.map((call) => call[6]?.goToPageNo)).toEqual(['12', null]);
});

test('what was asked for one user is not told to the next', async () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(true);
  let answer = (_answer: Response) => {};
  vi.spyOn(window, 'fetch').mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const user = getStore('user')!;
  user.setAuthenticated('mira', 'token');
  const asked = hero().fetchPopularVantrels(() => {});
  // The user changes between question and answer, so the list that was asked for mira must not be
  // stored for jonas.
  user.setAuthenticated('jonas', 'token');
  answer(Response.json([{ details: { title: 'Physics' } }]));
  await asked;
  expect(hero().getPopularVantrels()).toEqual([]);
});

test('channels that the service could not tell at first come after all', async () => {
  // The clock is replaced before the question is asked, so that the wait before the second attempt
  // runs on fake time. Ten seconds are then passed in one step, which has to cover that wait.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(true);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(window, 'fetch')
    .mockRejectedValueOnce(new TypeError('No answer'))
    .mockResolvedValue(Response.json([{ details: { title: 'Physics' } }]));
  const asked = hero().fetchPopularVantrels(() => {});
  await vi.advanceTimersByTimeAsync(10_000);
  await asked;
  expect(hero().getPopularVantrels()).toHaveLength(1);
});

test('contents that a channel could not tell can be asked for again', () => {
  controller.init();
  const taken = { id: 'calculus', collection: [{ channelId: 'calculus' }], active: true };
  controller.setHeroDashboard({ courseList: [taken] as never });
  // The event's courseId is compared with the hero's channelId. 'physics' is not the open channel,
  // so its failure leaves the contents null, whereas 'calculus' sets the mark.
  eventBus.publish('CHANNEL_TOC_FAILED_TOPIC', { courseId: 'physics' });
  expect(hero().tableOfContents).toBeNull();
  eventBus.publish('CHANNEL_TOC_FAILED_TOPIC', { courseId: 'calculus' });
  expect(hero().tableOfContents).toEqual({ isTOCFetchFailed: true });

  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(true);
  const asked = vi.fn();
  const stopListening = eventBus.on('CHANNEL_TOC_REQUESTED_TOPIC', asked);
  controller.onTocClick();
  expect(asked).toHaveBeenCalledExactlyOnceWith({ courseId: 'calculus' });
  stopListening();
  controller.cleanup();
});

test('tells chapters without films from a service that doesn’t answer', () => {
  show(book('7'));
  controller.setDesktopHeroDashboard();
  const told = () => describeHero(controller, controller.getConfig('BOOK')).missingAssets;
  expect(told()).toBeUndefined();
  const { channelRecommendationsByBook } = host.props;
  // Three cases are kept apart: nothing stored yet gives undefined, a stored empty list gives
  // 'noAssets', and the same list with true as third argument gives 'assetsFailed'.
  channelRecommendationsByBook.setAssets('7', []);
  expect(told()).toBe('noAssets');
  channelRecommendationsByBook.setAssets('7', [], true);
  expect(told()).toBe('assetsFailed');
});

test('films are looked for by the chapter of the section that was read last', () => {
  const read = { last_location_read: '2.3 Pitch', last_chapter_read: '2 Sound' };
  show(book('7', { channel_id: 'physics', channel_mapping_type: 'EXACT', ...read }));
  controller.setDesktopHeroDashboard();
  // The chapter and the section below it must not change places: last_chapter_read gives '2
  // Sound', last_location_read gives '2.3 Pitch'.
  expect(controller.getChapterDetails()).toEqual({ chapterName: '2 Sound', subChapterName: '2.3 Pitch' });
});

test('a channel whose chapters have no topics has empty contents', () => {
  // The only chapter has no topics, so it is filtered out and no first topic exists. The id and
  // title then become null, while data is still there, which counts as contents that were fetched.
  controller.setChannelTOCData({ chapters: [{ id: '1', title: 'Soon' }] });
  expect(hero().tableOfContents).toEqual({
    data: { id: '', children: [] },
    chapterId: null,
    chapterTitle: null,
    isVariant2: true,
  });
  controller.setTableOfContentError();
  // A failure replaces the former contents as a whole instead of being added to them.
  expect(hero().tableOfContents).toEqual({ isTOCFetchFailed: true });
});

test('opens the popular channel of an index, the first one included', () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(true);
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  const report = vi.spyOn(host.plugins.commonPlugin, 'handleChannelCardClick');
  const card = { type: 'channel', channelId: 'physics', url: 'physics?a=1' };
  // The inactive card comes first on purpose: index 0 must open 'physics', so the index counts
  // active cards only.
  hero().setPopularVantrels([
    { ...card, url: 'off', active: false },
    { ...card, active: true },
  ]);
  controller.onOrvixPopularChannelCardClick(0);
  // Without an index the click is still reported but opens no window. An index of 0 must therefore
  // not be treated like a missing one.
  controller.onOrvixPopularChannelCardClick();
  expect(open).toHaveBeenCalledExactlyOnceWith(
    expect.stringMatching(/\/store\/channels\/physics\?a=1&utm_source=/),
    '_blank',
    'noopener',
  );
  expect(report).toHaveBeenCalledTimes(2);
});

test('empties the class of a course once, and asks the study tool a question as often as it is sent', () => {
  show(book('7', { course_id: 'c1' }));
  controller.setDesktopHeroDashboard();
  const reset = vi.spyOn(host, 'setState');
  controller.setResets();
  controller.setResets();
  // The second call finds the same book and course in lastResetCourseKey and returns before it
  // touches any state.
  expect(reset).toHaveBeenCalledOnce();

  const commands: string[] = [];
  // onApplied is called at once in place of the host, since the question itself is sent only after
  // the emptying was applied. A '-' would reveal a change of state that carries no command.
  reset.mockImplementation(({ executeCommand }, onApplied) => {
    commands.push(executeCommand ?? '-');
    onApplied?.();
  });
  controller.onAIChatbotSend('Why?');
  controller.onAIChatbotSend('Why?');
  // The command is emptied before each question, so that the same question sent twice is a change
  // both times.
  expect(commands).toEqual(['', 'Why?', '', 'Why?']);
});

test('the heading changes with the language of the page', async () => {
  const bought = { course_id: 'c1', product_entitlements: { business_model_code: 'INCLUSIVE_ACCESS' } };
  show(book('7', { ...bought, courseName: 'Tides' }));
  controller.setDesktopHeroDashboard();
  const heading = () => describeHero(controller, controller.getConfig('BOOK')).heroHeading;
  expect(heading()).toBe('Go on with Tides');
  getStore('languages')!.choose('it-it');
  // The languages store is shared, so the tests that follow would otherwise find Italian headings.
  onTestFinished(() => getStore('languages')!.choose('en-us'));
  await expect.poll(heading).toBe('Continua con Tides');
});

test('names the course in the heading as it is', () => {
  const bought = { course_id: 'c1', product_entitlements: { business_model_code: 'INCLUSIVE_ACCESS' } };
  // In a replacement string '$&' stands for the matched text. The name must come through
  // literally, so it cannot be handed to String.replace as a plain string.
  expect(controller.getHeroHeading({ ...bought, courseName: '$& Tides' }, 'tab')).toBe('Go on with $& Tides');
  expect(controller.getHeroHeading({ courseName: 'Tides' }, 'tab')).toBe('Tides');
  expect(controller.getHeroHeading(undefined, 'tab')).toBe('tab');
});
