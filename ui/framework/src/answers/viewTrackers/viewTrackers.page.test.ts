/*
 * Exercises the view trackers in a real browser page, from the hero store and the markup through
 * scrolling and the observers to the events handed to the dispatcher. A spy stands at that last
 * step, and `sent` and `labels` read what it caught. The record of counted views is cleared before
 * each test, but the stores and the observers in `CommonUtilsState` live on, so a tracker keeps
 * the options of its first call in this file.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';

import { EventProvider } from '../../components/analytics/EventProvider.tsx';
import { eventBus } from '../../platform/bus/eventBus.ts';
import { storeRegistry } from '../../platform/stores/pageStores.ts';
import { CommonUtils } from '../commonUtils.ts';
import { CommonUtilsState } from '../commonUtilsState.ts';
import { HeroBanner } from '../home/heroBanner.ts';
import { HOME_STORES } from '../home/homeStores.ts';

const catchEvents = () => vi.spyOn(EventProvider.getEventManager(), 'dispatch').mockImplementation(() => {});
let dispatch: ReturnType<typeof catchEvents>;
const sent = () => dispatch.mock.calls.map(([event]) => event);
const labels = () => sent().map((event) => event['event_label']);

beforeAll(() => {
  // The stores are registered once for the whole file, so a hero set by one test is still there
  // for the next; tests that depend on the hero set their own.
  for (const descriptor of HOME_STORES) storeRegistry.register(descriptor);
  storeRegistry.register({ name: 'herobanner', spec: HeroBanner, initialState: {} });
});
beforeEach(() => {
  dispatch = catchEvents();
  CommonUtilsState.cachedTiggeredEvents.clear();
});
// Back at the top, the next test's content starts out of view, and its scroll down is a real
// entry.
afterEach(() => {
  document.body.replaceChildren();
  scrollTo(0, 0);
});

function showHero(bannerType: string | null, channelId: string | null = null) {
  storeRegistry.getStore('herobanner')!.setHeroBanner({ bannerType, channelId });
}

/** Puts the markup far below the first screen. */
function fillPage(markup: string) {
  // Scrolled to 2600, the section lies 400 to 500 px below the window's top edge, clear of the 200
  // px that the container trackers cut off there. The tall spacer makes the page long enough to
  // scroll that far.
  const place = 'position: absolute; top: 3000px; left: 0; width: 200px; height: 100px';
  document.body.innerHTML = `<div style="height: 6000px"></div><section style="${place}">${markup}</section>`;
}

function element(markup: string): Element {
  document.body.innerHTML = markup;
  return document.body.firstElementChild!;
}

/** Scrolls, and waits for the frames in which the observers look and are told. */
async function scrollPage(top: number) {
  scrollTo(0, top);
  // One frame is not enough: the browser works out intersections at the end of a frame and calls
  // the observer in a later task.
  for (let frame = 0; frame < 5; frame += 1) {
    await new Promise((resolve) => requestAnimationFrame(resolve));
  }
}

test('reports a container whenever it comes into view, but its cards once for each channel', async () => {
  showHero('BOOK_WITH_CHANNEL', 'ch1');
  fillPage(`
    <div data-title="course_tab" data-order="2" data-componentid="hero-RELATED_CHANNEL">
      <i data-remediation-item></i><i data-remediation-item></i>
    </div>`);
  CommonUtils.pageContainerTracker();
  // The second call observes the same element again through the existing observer. Single events
  // below show that it is not reported twice for this.
  CommonUtils.pageContainerTracker({ enableExactLiteMapping: true });
  // A new observation is announced even for an element out of view; the trackers must drop that
  // first notice.
  await scrollPage(0);
  expect(sent()).toEqual([]);

  await scrollPage(2600);
  // The two values of '2' differ in origin: the card's is the number of remediation items, the
  // container's is its `data-order`. The card comes first because the tracker handles it before
  // the container.
  expect(sent()).toMatchObject([
    {
      event_label: 'channel_card',
      channel_id: 'ch1',
      location_in_app: 'related_channel_card',
      event_value: '2',
    },
    { event_label: 'course_tab', event_value: '2', pageName: 'home_page' },
    { event_label: 'book_card', event_category: 'library', event_action: 'library_view' },
  ]);
  await scrollPage(0);
  await scrollPage(2600);
  // The first three events belong to the earlier view. On the return the card is missing, since
  // `ch1` already has this kind on record.
  expect(labels().slice(3)).toEqual(['course_tab', 'book_card']);
});

test('reports archive controls and the promotion once they are wholly visible', async () => {
  fillPage('<button id="select-to-unarchive">Restore</button><p class="app-banner app-drawer">App</p>');
  CommonUtils.appDomElementIntersectionTracker({ locationInApp: 'library' });
  // This observer has a threshold of 1, so an element must lie in the window completely. This is
  // the file's only call of the tracker, so its `locationInApp` is the one in force.
  await scrollPage(2600);
  expect(sent()).toMatchObject([
    { event_action: 'view_select_to_unarchive', event_label: 'select_to_unarchive', event_value: null },
    { event_label: 'bottom_drawer', location_in_app: 'library' },
  ]);
});

test('reports each insight once for an assignment and a place', async () => {
  const book = { book_id: 'p1', product_id: 'p1', course_id: 'c1', courseUserRole: 'instructor' };
  storeRegistry.getStore('bookshelves')!.setBooks([book]);
  storeRegistry.getStore('herobanner')!.setHeroBanner({ bannerType: 'BOOK', titleInfo: book });
  fillPage(`
    <div data-componentid="DIFFICULT_TOPICS" data-assignment-id="a1">Topics</div>
    <div data-componentid="STRUGGLING_STUDENTS" data-assignment-id="a1" data-location-in-app="list">Students</div>`);
  CommonUtils.dashboardPageContainerTracker();
  await scrollPage(2600);
  await scrollPage(0);
  // Changed while out of view, so that the element's next entry carries the new assignment. The
  // students' card returns with the same `a1` and `list` and must stay silent; the topics' card
  // counts again under `a2`.
  document.querySelector('[data-componentid="DIFFICULT_TOPICS"]')!.setAttribute('data-assignment-id', 'a2');
  await scrollPage(2600);
  expect(sent()).toMatchObject([
    { event_action: 'view_difficult_topics', assignment_id: 'a1', location_in_app: 'up_next_assignment' },
    { event_action: 'view_struggling_students', assignment_id: 'a1', location_in_app: 'list' },
    { event_action: 'view_difficult_topics', assignment_id: 'a2' },
  ]);
});

// Calls the container rule directly, without scrolling. What is reported depends on the location
// and on which elements the page holds; in the second row the expected order differs from that of
// the markup.
test.each([
  { location: 'library', markup: '<i class="lumbra-lib-bookCard"></i>', shown: ['book_card'] },
  {
    location: 'library',
    markup: '<i id="lumbra-lib-fennic-content-card"></i><i id="lumbra-lib-addtitle"></i>',
    shown: ['add_title_card', 'fennic_content_card'],
  },
  { location: 'library_all_titles', markup: '', shown: ['book_card'] },
  { location: 'course_tab', markup: '', shown: [] },
  { location: 'elsewhere', markup: '', shown: [] },
])('$location with $markup shows $shown', ({ location, markup, shown }) => {
  showHero('CHANNEL');
  document.body.innerHTML = markup;
  CommonUtils.viewPortIntersecting(location);
  expect(labels()).toEqual(shown);
});

describe('a study-video card that is seen twice', () => {
  // Each row's `views` is the total after two views. A book without a channel and the review
  // container count both, a known channel counts other kinds once, and a channel hero without an
  // id counts none. A null banner falls back to the marketing template, and `OTHER` names no kind.
  test.each([
    { banner: 'BOOK', card: 'RELATED_CHANNEL', views: 2 },
    { banner: 'CHANNEL', card: 'RELATED_CHANNEL', views: 0 },
    { banner: 'CHANNEL', channel: 'ch1', card: 'SUBSCRIPTION_STATUS', views: 1 },
    { banner: 'CHANNEL', channel: 'ch1', card: 'REVIEW_REMEDIATION_CONTAINER', views: 2 },
    { banner: 'CHANNEL', channel: 'ch1', card: 'POPULAR_VANTRELS_SLIDER', views: 1 },
    { banner: null, channel: 'ch1', card: 'POPULAR_VANTRELS_EMPTY_STATE', views: 1 },
    { banner: 'CHANNEL', channel: 'ch1', card: 'OTHER', views: 0 },
  ])('$card on $banner with channel $channel counts $views times', ({ banner, channel, card, views }) => {
    showHero(banner, channel);
    const published = vi.fn();
    const stop = eventBus.on('VIEW_QUESTION_REMEDIATION_OPTIONS', published);
    const seen = element(`<div data-componentid="home-${card}"></div>`);
    CommonUtils.viewVantrelsViewPort({}, seen);
    CommonUtils.viewVantrelsViewPort({}, seen);
    // Unsubscribed before the checks, so that a failing one leaves no listener on the bus.
    stop();
    expect(sent()).toHaveLength(views);
    // The card has no items and the popular kinds pass null, so no event may carry a value.
    for (const event of sent()) expect(event).not.toHaveProperty('event_value');
    expect(published).toHaveBeenCalledTimes(card === 'REVIEW_REMEDIATION_CONTAINER' ? 2 : 0);
  });

  test('counts the popular channels anew on a book', () => {
    // `RELATED` alone is not the key `RELATED_CHANNEL`, so the slider's key decides.
    const seen = element('<div data-componentid="RELATED POPULAR_VANTRELS_SLIDER"></div>');
    for (const banner of ['CHANNEL', 'BOOK', 'BOOK_WITH_CHANNEL', null]) {
      showHero(banner, 'ch1');
      CommonUtils.viewVantrelsViewPort({}, seen);
    }
    // Four heroes give three keys: with `ch1` present, `CHANNEL` and `BOOK_WITH_CHANNEL` share the
    // channel key.
    expect([...CommonUtils.cachedTiggeredEvents.keys()]).toEqual([
      'popular_channels_on_channel',
      'popular_channels_on_book',
      'popular_channels_empty_state',
    ]);
  });

  test('is of the first kind that its id names', () => {
    showHero('BOOK');
    // The related channel stands first in the id, yet the subscription status wins: the order of
    // the table counts, not the position in the text.
    const seen = element('<div data-componentid="RELATED_CHANNEL-SUBSCRIPTION_STATUS"></div>');
    CommonUtils.viewVantrelsViewPort({}, seen);
    expect(sent()).toMatchObject([{ location_in_app: 'subscription_status_card' }]);
  });
});

test('tells a pressed card from a seen one', () => {
  showHero('CHANNEL', 'ch1');
  CommonUtils.tiggerViewVantrelsCardEvent('related_channel_card');
  // The unknown hero type drops the second press, which is why two calls leave one event.
  showHero('UNKNOWN', 'ch1');
  CommonUtils.tiggerViewVantrelsCardEvent('related_channel_card');
  expect(sent()).toMatchObject([{ event_action: 'channel_card_click', channel_id: 'ch1' }]);
});
