/*
 * Runs the whole App in a real browser page, inside a memory router, and checks what a user would
 * see: the language that wins, the error pages, navigation requests and messages from other
 * windows. startPage builds each page from fresh stores, while localStorage survives between
 * starts, so one test can play several visits by unmounting and starting again. The route goes to
 * the memory router, but the query goes into the real address. The address, localStorage and mocks
 * are shared by all tests and are put back after each one.
 */
import { FormattedMessage } from 'react-intl';
import { createMemoryRouter, RouterProvider, useLocation } from 'react-router';
import { afterEach, describe, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { userEvent } from 'vitest/browser';

import { DataFormatter } from '../answers/dataFormatter/dataFormatter.ts';
import { redirectTo } from '../platform/addresses/navigation.ts';
import { eventBus } from '../platform/bus/eventBus.ts';
import { storeRegistry } from '../platform/stores/pageStores.ts';
import { Language } from '../texts/language.ts';
import { describeLanguages } from '../texts/languages.ts';
import { App, type AppProps } from './App.tsx';
import { createPageHistory } from './pageHistory.ts';
import { PAGE_MESSAGE_RECEIVED } from './pageMessages.ts';

/**
 * The three texts of the one message that Content shows; the visible text thus tells which
 * language is in force.
 */
const ENGLISH = "Don't show me this again";
const FRENCH = 'Ne plus afficher ce message';
const GERMAN = 'Nicht mehr anzeigen';

/**
 * One mock for all tests, handed to each languages store by openLanguages; afterEach clears its
 * calls, or a later test would count those of an earlier one.
 */
const onChange = vi.fn();

/**
 * Stands in for the modules of a page. The output element has the role "status" and shows the
 * router's path, by which the error page tests see where the button led. App renders modules
 * beside its routes, so this is present on error pages too.
 */
function Content() {
  return (
    <>
      <p>
        <FormattedMessage id="browser.check.DONT_SHOW_AGAIN" />
      </p>
      <output>{useLocation().pathname}</output>
    </>
  );
}

/**
 * Replaces every store by new ones, so nothing held in memory passes from one start to the next.
 * The state given here is the blank one of a first visit.
 */
function openLanguages(...codes: string[]) {
  storeRegistry.stores.clear();
  storeRegistry.register({
    name: 'language',
    saveLocally: true,
    spec: Language,
    initialState: { language: '', userLanguages: [], fromParam: false },
  });
  storeRegistry.register(
    describeLanguages({ languages: codes.map((code) => ({ code, name: code })), onChange }),
  );
}

/** Starts the page as after a restart: only what was stored is left of the runs before. */
async function startPage({
  route = '/',
  query = '',
  browserLanguages = ['en-US'],
  ...props
}: Partial<AppProps> & { route?: string; query?: string; browserLanguages?: string[] } = {}) {
  // An empty query removes the one of an earlier start, so "?locale=fr-ca" counts for a single
  // start only.
  window.history.replaceState(null, '', location.pathname + query);
  vi.spyOn(navigator, 'languages', 'get').mockReturnValue(browserLanguages);
  vi.spyOn(console, 'info').mockImplementation(() => undefined);
  vi.spyOn(console, 'debug').mockImplementation(() => undefined);
  openLanguages('en-us', 'fr-fr', 'fr-ca', 'de-de');

  const language = storeRegistry.getStore('language')!;
  // Page reads history, which is assigned only further down: the router needs the component and
  // the history needs the router. This works because Page first runs when the router is rendered.
  // The props come last so that a test can replace any default, the history included.
  const Page = () => (
    <App
      allowedOrigins={[]}
      browserLocale
      language={language}
      history={history}
      modules={[Content]}
      {...props}
    />
  );
  const router = createMemoryRouter([{ path: '*', Component: Page }], { initialEntries: [route] });
  const history = createPageHistory(router);
  return render(<RouterProvider router={router} />);
}

const getLanguages = () => storeRegistry.getStore('languages')!;
/**
 * The query with which the test page itself was opened, kept before any test changes the address,
 * so that afterEach can restore it.
 */
const { search } = location;

afterEach(() => {
  window.history.replaceState(null, '', location.pathname + search);
  localStorage.clear();
  vi.restoreAllMocks();
  onChange.mockClear();
});

describe('language', () => {
  // "de-AT" is not on offer and leads to "de-de", as the first wish of the browser goes before its
  // second, "fr". In the second case the address asks for "fr-ca" and the browser's "de" loses.
  test.each([
    { name: "the browser's language", browserLanguages: ['de-AT', 'fr'], text: GERMAN, lang: 'de-de' },
    {
      name: 'the address first',
      query: '?locale=fr-ca',
      browserLanguages: ['de'],
      text: FRENCH,
      lang: 'fr-ca',
    },
    { name: 'English for want of a match', browserLanguages: ['ja'], text: ENGLISH, lang: 'en-us' },
  ])('follows $name', async ({ text, lang, ...circumstances }) => {
    const screen = await startPage(circumstances);
    await expect.element(screen.getByText(text)).toBeVisible();
    expect(document.documentElement.lang).toBe(lang);
    expect(onChange.mock.lastCall?.[0]).toBe(lang);
  });

  // Three visits over one localStorage. The first chooses German, the second gets French from its
  // address, and the third has neither a query nor a browser that asks for German, so its German
  // text can only come from the stored choice.
  test('changes at once when the user chooses one, and returns after a restart', async () => {
    const first = await startPage();
    await expect.element(first.getByText(ENGLISH)).toBeVisible();
    getLanguages().choose('de-de');
    await expect.element(first.getByText(GERMAN)).toBeVisible();
    expect(DataFormatter.getLanguage()).toBe('dede');
    expect(getLanguages().getMessage('errors.HTTP_400_TITLE')).toBe('Serverfehler');
    await first.unmount();

    const second = await startPage({ query: '?locale=fr-ca' });
    await expect.element(second.getByText(FRENCH)).toBeVisible();
    await second.unmount();

    const third = await startPage({ browserLanguages: ['fr', 'en'] });
    await expect.element(third.getByText(GERMAN)).toBeVisible();
  });

  test('is the chosen one from the start, without that of the browser in between', async () => {
    // Written before the stores are registered, as a previous visit would have left it. "tr-tr" is
    // missing from the languages of startPage, so this test opens its own and renders no App.
    localStorage.setItem('languages', '{"chosen":"tr-tr"}');
    localStorage.setItem('language', '{"language":"tr-tr","userLanguages":[],"fromParam":true}');
    openLanguages('en-us', 'tr-tr');
    await getLanguages().prepare();
    expect(getLanguages().language).toBe('tr-tr');
    // A call would mean that another language had been in force before the chosen one.
    expect(onChange).not.toHaveBeenCalled();
  });

  test('stays the default one when the browser is not to be followed', async () => {
    const screen = await startPage({ browserLocale: false, browserLanguages: ['de'] });
    await expect.element(screen.getByText(ENGLISH)).toBeVisible();
    // With browserLocale off, App has a layout effect without dependencies that sets the default
    // language again after each of its renders. A change made directly on the language store
    // therefore does not last, while a choice through the languages store does.
    storeRegistry.getStore('language')!.changeLanguageTo('fr-fr');
    await expect.element(screen.getByText(ENGLISH)).toBeVisible();
    getLanguages().choose('de-de');
    await expect.element(screen.getByText(GERMAN)).toBeVisible();
  });
});

describe('error pages', () => {
  test('a keyboard user presses the button and goes on', async () => {
    const screen = await startPage({ route: '/errors/HTTP_401?url=/home' });
    await expect.element(screen.getByRole('heading', { level: 1 })).toHaveTextContent('Are you signed in?');
    // The button must be the first thing that takes the focus, since a single Tab has to reach it.
    await userEvent.keyboard('{Tab}');
    await expect.element(screen.getByRole('button', { name: 'OK' })).toHaveFocus();
    await userEvent.keyboard('{Enter}');
    await expect.element(screen.getByRole('status')).toHaveTextContent('/home');
    // The heading belonged to the error route, which no longer matches "/home".
    expect(screen.getByRole('heading').elements()).toEqual([]);
  });

  test('the button replaces the whole page for another site', async () => {
    const screen = await startPage({
      route: '/errors/GENERIC?textKey=common.CONTINUE&url=https%3A%2F%2Fexample.org%2Fhelp',
    });
    const visited: string[] = [];
    // The types in use here do not know window.navigation, hence the cast.
    const navigation = (window as unknown as { navigation: EventTarget }).navigation;
    // Notes the destination and cancels the navigation; otherwise the button would take the
    // browser away from the running test.
    const stay = (event: Event) => {
      visited.push((event as Event & { destination: { url: string } }).destination.url);
      event.preventDefault();
    };
    navigation.addEventListener('navigate', stay);
    await screen.getByRole('button', { name: 'Continue' }).click();
    // The listener has to go before afterEach, whose replaceState also fires a navigate event and
    // would be cancelled.
    navigation.removeEventListener('navigate', stay);
    expect(visited).toEqual(['https://example.org/help']);
  });

  test.each([
    { name: 'without a target', route: '/errors/HTTP_403' },
    { name: 'for a script', route: '/errors/HTTP_403?url=javascript:alert(1)' },
    { name: 'for another site that looks like a path', route: '/errors/HTTP_403?url=//example.org' },
  ])('has no button $name', async ({ route }) => {
    const screen = await startPage({ route });
    // Waiting for the heading first makes sure that the page is there; the missing button would
    // otherwise prove nothing.
    await expect.element(screen.getByRole('heading')).toHaveTextContent('Not authorized');
    await expect.element(screen.getByText("You don't have access to this resource.")).toBeVisible();
    expect(screen.getByRole('button').elements()).toEqual([]);
  });
});

test('navigates when asked over the event bus, as long as it is mounted', async () => {
  const replace = vi.fn();
  // This history takes the place of the one made in startPage, so the router stays where it is and
  // only the calls are recorded.
  const screen = await startPage({ history: { push: vi.fn(), back: vi.fn(), replace } });
  redirectTo('/login');
  await screen.unmount();
  // Unmounting ends App's subscription, so this second request reaches nobody and "/login" remains
  // the only call.
  redirectTo('/home');
  expect(replace.mock.calls).toEqual([['/login']]);
});

test('passes on messages of allowed origins only', async () => {
  const received = vi.fn();
  const cancel = eventBus.on(PAGE_MESSAGE_RECEIVED, received);
  await startPage({ allowedOrigins: ['https://example.org'] });
  for (const origin of ['https://example.com', 'https://example.org']) {
    // dispatchEvent runs its listeners before it returns, so the result can be checked without
    // waiting.
    window.dispatchEvent(new MessageEvent('message', { data: 1, origin }));
  }
  // The bus outlives the test, and the subscription would stay on it.
  cancel();
  expect(received.mock.calls).toEqual([[{ data: 1, origin: 'https://example.org' }]]);
});
