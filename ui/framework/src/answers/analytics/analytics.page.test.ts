import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';

import { loadSampleEnvironment } from '../../../../../tests/support/sampleEnvironment.ts';
import { EventProvider } from '../../components/analytics/EventProvider.tsx';
import { storeRegistry } from '../../platform/stores/pageStores.ts';
import { installDownloadLookup } from '../books/bookQuestions.ts';
import { CommonUtils } from '../commonUtils.ts';
import { HeroBanner } from '../home/heroBanner.ts';
import { HeroDashboardController } from '../home/heroDashboard.ts';
import { HOME_STORES } from '../home/homeStores.ts';

const catchEvents = () => vi.spyOn(EventProvider.getEventManager(), 'dispatch').mockImplementation(() => {});
let dispatch: ReturnType<typeof catchEvents>;
const sent = () => dispatch.mock.calls.map(([event]) => event);

const taught = {
  id: 'p1',
  book_id: 'p1',
  product_id: 'p1',
  bookId: 'b1',
  course_id: 'c1',
  organizationId: 'o1',
};
const teacher = { ...taught, courseUserRole: 'instructor', isDalvoEnabled: true };

beforeAll(() => {
  for (const descriptor of HOME_STORES) storeRegistry.register(descriptor);
  storeRegistry.register({ name: 'herobanner', spec: HeroBanner, initialState: {} });
});
beforeEach(() => {
  dispatch = catchEvents();
  vi.useFakeTimers({ now: Date.UTC(2026, 2, 5, 12), toFake: ['Date'] });
  HeroDashboardController.activeCourseTab = null;
  showHero('BOOK');
});
afterEach(() => {
  vi.useRealTimers();
});

function showHero(bannerType: string, book: typeof taught | null = null, isDalvoEnabled = false) {
  storeRegistry.getStore('bookshelves')!.setBooks(book ? [book] : []);
  storeRegistry.getStore('herobanner')!.setHeroBanner({ bannerType, isDalvoEnabled, titleInfo: book });
}

test('reports an event, whose own fields win over further ones', () => {
  CommonUtils.dispatchGaEvent('library', 'view', 'seen', 'card', { event_label: 'other', book: 'b1' });
  expect(sent()).toEqual([
    {
      event_category: 'library',
      event_action: 'seen',
      event_label: 'card',
      event: 'view',
      event_name: 'view',
      book: 'b1',
      transaction_local_dt: CommonUtils.getLocalIsoTime(),
      user_local_event_dt: CommonUtils.getLocalIsoTime(),
      event_unix_timestamp: Date.UTC(2026, 2, 5, 12),
      message_id: expect.stringMatching(/^[\da-f-]{36}$/) as string,
    },
  ]);
});

test.each([
  { minutes: 300, offset: 5 },
  { minutes: -330, offset: 5.5 },
])('reports application and machine, $offset hours from UTC', async ({ minutes, offset }) => {
  const zone = vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(minutes);
  const device = { id: 'd1', device: 'Desktop', os: 'linux 6', browser: '', display: '' };
  await loadSampleEnvironment('http://service.example', { APP_DEVICE_INFO: device });
  CommonUtils.pushGlobalParams();
  zone.mockRestore();
  expect(sent()).toMatchObject([
    {
      app_id: 'FENNIC',
      app_version: '2.0.6',
      user_timezone_offset: offset,
      device_type: 'desktop',
      device_id: 'd1',
      operating_system_code: 'Linux',
      environment_code: 'PROD',
      ga_client_id: 'SampleProductionZintra0000000000',
    },
  ]);
});

test('reports the signed-in user', () => {
  localStorage.setItem('orielSession', '{"userId":"u1","sessionId":"s1","currentToken":"secret"}');
  CommonUtils.logUserTelemetryEvent();
  localStorage.removeItem('orielSession');
  CommonUtils.logUserTelemetryEvent();
  expect(sent()).toMatchObject([
    { person_id: 'u1', login_session_id: 's1', person_role_code: 'Student' },
    { person_id: undefined, login_session_id: undefined, organization_id: null },
  ]);
  expect(JSON.stringify(sent())).not.toContain('secret');
});

test('links each page load to the one before it', () => {
  const product = { setPLAEvents: vi.fn() };
  const page = { setPLAEvents: vi.fn(), getProduct: () => product };
  CommonUtils.sendCommonPLAEvents(page, 'a', true, 'b', 'c', 'd');
  vi.setSystemTime(Date.UTC(2026, 2, 5, 12, 0, 7, 600));
  CommonUtils.sendCommonPLAEvents(page, 'a', false, 'b', 'c', 'd');

  const first = product.setPLAEvents.mock.calls[0] as unknown[];
  const second = page.setPLAEvents.mock.calls[0] as unknown[];
  expect(first.slice(0, 4)).toEqual([page, 'a', true, 'b']);
  expect(second.slice(4, 5)).toEqual(['8']);
  expect(second.slice(8)).toEqual([first[5], '2026-03-05T12:00:00.000Z', first[7], 'c', 'd']);
});

test('numbers the business models of the active books, once', () => {
  const sold = (business_model_code?: string, expired = false) => ({
    product_entitlements: { business_model_code, expired },
  });
  expect(CommonUtils.getUserEntitlementMix([sold('TRIAL', true), sold(), {}])).toBeNull();
  const books = ['INCLUSIVE_ACCESS', 'PERPETUAL', 'INCLUSIVE_ACCESS', 'constructor', 'OTHER'];
  expect(CommonUtils.getUserEntitlementMix(books.map((code) => sold(code)))).toBe('5,2,13');
  expect(CommonUtils.getUserEntitlementMix([])).toBe('5,2,13');
});

describe('the fields of an event', () => {
  test('about assignable content follow the plug-in, then the given book', () => {
    const holder = { heroDashboardPlugin: { getHeroBook: () => teacher } };
    expect(CommonUtils.dalvoCustomFields(holder, 'home', 'menu', taught)).toEqual({
      person_role_code: 'instructor',
      course_id: 'c1',
      course_section_id: 'c1',
      organization_id: 'o1',
      book_id: 'p1',
      location_in_app: 'home',
      initiate_point: 'menu',
      lms_platform: null,
      access_point: null,
      assignable_fennic: 'true',
      assigned_fennic: 'false',
    });
    const fallback = CommonUtils.dalvoCustomFields({}, null, null, { bookId: 'b2', isDalvo: true });
    expect(fallback).toMatchObject({ person_role_code: 'student', book_id: 'b2', assigned_fennic: 'true' });
    expect(fallback).not.toHaveProperty('location_in_app');
  });

  test('about the library keep role and place without the ids', () => {
    showHero('BOOK', teacher);
    const fields = CommonUtils.getLibraryViewEventCustomFields;
    expect(fields('library')).toMatchObject({
      course_section_id: 'c1',
      organization_id: 'o1',
      book_id: 'b1',
    });
    expect(fields('library', true)).toMatchObject({
      person_role_code: 'instructor',
      course_id: null,
      course_section_id: null,
      organization_id: null,
      book_id: null,
      location_in_app: 'instructor_assignments',
    });
    showHero('BOOK', taught);
    expect(fields('library')).toMatchObject({ location_in_app: 'student_assignments' });
  });

  test('about insights are for instructors only', () => {
    showHero('BOOK', taught);
    expect(CommonUtils.getInstructorInsightsViewportCustomFields('next', 'a1')).toBeNull();
    showHero('BOOK', teacher);
    expect(CommonUtils.getInstructorInsightsViewportCustomFields('next')).toMatchObject({
      location_in_app: 'next',
      assignable_fennic: 'true',
      assignment_id: null,
      container_value: 'hero_book',
      is_ghost_account: false,
    });
  });

  test("about the shelf list a student's books", () => {
    expect(CommonUtils.getStudentBookshelfFennicCustomFields()).toEqual({
      assignable_fennic: '',
      assigned_fennic: '',
    });
    const shelf = storeRegistry.getStore('bookshelves')!;
    shelf.setBooks([{ isDalvo: true }, teacher, { isDalvoEnabled: true }]);
    expect(CommonUtils.getStudentBookshelfFennicCustomFields()).toEqual({
      assignable_fennic: 'false,true',
      assigned_fennic: 'true,false',
    });
  });
});

describe('the name of the home screen', () => {
  const lite = { enableExactLiteMapping: true };
  test.each([
    { banner: 'BOOK', label: 'hero_book', template: 'BOOK' },
    { banner: 'BOOK', mapping: 'ExactLite', label: 'hero_book', template: 'BOOK' },
    {
      banner: 'BOOK',
      mapping: 'ExactLite',
      options: lite,
      label: 'hero_book_with_lite_channel',
      template: 'BOOK',
    },
    {
      banner: 'BOOK',
      mapping: 'related',
      label: 'hero_book_with_related_channel',
      template: 'fennic_related_channel',
    },
    { banner: 'UNKNOWN', label: null, template: 'UNKNOWN' },
  ])('of $banner with the mapping $mapping is $label', ({ banner, mapping, options, label, template }) => {
    showHero(banner);
    HeroDashboardController.activeCourseTab = { channelMappingType: mapping };
    expect(CommonUtils.getCurrentScreenEventLabel(options)).toBe(label);
    expect(CommonUtils.getCurrentHeroTemplate(banner)).toBe(template);
  });

  test('tells who works with assignments', () => {
    const assignments = storeRegistry.getStore('assignment')!;
    showHero('BOOK', taught, true);
    expect(CommonUtils.getCurrentScreenEventLabel()).toBe('student_assignments');
    showHero('BOOK', teacher, true);
    expect(CommonUtils.getCurrentScreenEventLabel()).toBe('instructor_without_assignments');
    assignments.setAssignments([{ assignmentId: 'a1' }]);
    expect(CommonUtils.getCurrentScreenEventLabel()).toBe('instructor_assignments');
    expect(CommonUtils.getCurrentHeroTemplate('BOOK')).toBe('EDUCATOR_DALVO_ASSIGNMENTS');
  });
});

test('names the containers of books and channels', () => {
  const lite = { channel_id: 'ch1', channel_mapping_type: 'EXACTLITE' };
  expect(CommonUtils.containerValue(lite, { enableExactLiteMapping: true })).toBe('fennic_lite_channel');
  expect(CommonUtils.containerValue(lite)).toBe('hero_book');
  expect(CommonUtils.containerValue({ ...lite, channel_mapping_type: 'Exact' })).toBe(
    'hero_book_with_channel',
  );
  expect(CommonUtils.containerValue({ channel_mapping_type: 'EXACT' })).toBe('hero_book');

  expect(CommonUtils.getChannelAddedSource({ isMostRelated: true, recommended: true })).toBe(
    'new_most_related',
  );
  expect(CommonUtils.getChannelAddedSource({ recommended: true })).toBe('new_other_course_related');
  expect(CommonUtils.getChannelAddedSource()).toBe('new_other_course');
  HeroDashboardController.activeCourseTab = { channelMappingType: 'RELATED' };
  expect(CommonUtils.getChannelAddedSource()).toBe('new_other_course_unrelated');
});

test.each([
  {
    template: 'MAPPED_CHANNEL_ASSET_CARD',
    reason: 'recommended_assets',
    place: 'hero_fennic_mapped_channel',
  },
  { template: 'POPULAR_CHANNEL_ASSETS_CARD', reason: 'popular_assets', place: 'hero_fennic_mapped_channel' },
  { template: 'LAST_ACCESSED_CHANNEL_ASSETS', reason: 'recent_channel', place: 'hero_recent_channel' },
  { template: undefined, banner: 'CHANNEL', reason: 'recent_channel', place: 'hero_recent_channel' },
  { template: undefined, reason: null, place: null },
])('a $template card on $banner is shown for $reason', ({ template, banner = 'BOOK', reason, place }) => {
  showHero(banner);
  expect(CommonUtils.getVantrelsViewEventDataForSol1D({ template })).toEqual({
    channelPersonalized: reason,
    locationInAppForSol1D: place,
  });
});

describe('a click on the book information', () => {
  type Click = Parameters<typeof CommonUtils.handleInfoBookCTAEvents>;
  const read = { id: 'stored', last_activity: '2026-03-01' };
  beforeAll(() => installDownloadLookup((id) => id === 'stored'));

  test.each<{ name: string; given: Click; labels: string[] }>([
    { name: 'continues a book', given: [read], labels: ['continue_reading'] },
    { name: 'opens it elsewhere', given: [read, true, 'library'], labels: ['open'] },
    { name: 'opens a new one', given: [{ id: 'stored' }], labels: ['open'] },
    { name: 'is not told of a missing book', given: [{ ...read, id: 'other' }], labels: [] },
    { name: 'is not told unasked', given: [read, false], labels: [] },
    { name: 'is not told without a label', given: [read, true, 'library', false], labels: [] },
  ])('$name', ({ given, labels }) => {
    CommonUtils.handleInfoBookCTAEvents(...given);
    expect(sent().map((event) => event['event_label'])).toEqual(labels);
  });
});

test('reports a download', () => {
  CommonUtils.handleBookDownloadEvents('b1', 'EPUB', 'failed', 5_767_168, 404, true);
  CommonUtils.handleBookDownloadEvents();
  expect(sent()).toMatchObject([
    {
      event_label: null,
      download_status: 'failed',
      download_status_code: 404,
      download_size: '5.50',
      location_in_app: 'title_information',
    },
    { book_id: '', download_size: '', location_in_app: 'fennic_card' },
  ]);
});
