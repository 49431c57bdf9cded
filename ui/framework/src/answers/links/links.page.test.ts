import axios, { type InternalAxiosRequestConfig } from 'axios';
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';

import { loadSampleEnvironment } from '../../../../../tests/support/sampleEnvironment.ts';
import { storeRegistry } from '../../platform/stores/pageStores.ts';
import { TarvikUser } from '../../session/user/tarvikUser.ts';
import { SIGNED_OUT_USER } from '../../session/user/user.ts';
import { Language } from '../../texts/language.ts';
import { describeLanguages } from '../../texts/languages.ts';
import { CommonUtils } from '../commonUtils.ts';

const page = location.pathname + location.search;

beforeAll(async () => {
  await loadSampleEnvironment('https://service.example');
  storeRegistry.register({
    name: 'language',
    spec: Language,
    initialState: { language: 'en', fromParam: false },
  });
  storeRegistry.register(describeLanguages({ languages: [{ code: 'en', name: 'English' }] }));
  storeRegistry.register({ name: 'tarvikUsers', spec: TarvikUser, initialState: SIGNED_OUT_USER });
});
afterEach(() => {
  history.replaceState(null, '', page);
  vi.restoreAllMocks();
});

describe('the address after the sign-in', () => {
  const home = 'https://service.example/reader/home?source=desktop';
  const home2 = 'https://service.example/reader/home2?source=desktop';
  test.each([
    { name: 'is home', address: home },
    {
      name: 'is the wanted one',
      value: btoa('https://a.example/x'),
      query: '?home2=y',
      address: 'https://a.example/x',
    },
    { name: 'is never a script', value: btoa('javascript:alert(1)'), address: home },
    { name: 'is the second home when named', value: 'HOME2', address: home2 },
    { name: 'is the second home when the page asks', query: '?home2=y&redirectURL=/x', address: home2 },
    { name: 'marks a partner sign-in', forceTpi: true, query: '?redirectURL=/x', address: `${home}&isTpi=Y` },
    { name: 'leads back', query: '?redirectURL=/x%3Fa=1', address: '/x?a=1&source=desktop' },
    { name: 'does not lead back to a script', query: '?redirectURL=javascript:alert(1)', address: home },
  ])('$name', ({ value, query = '?', forceTpi, address }) => {
    history.replaceState(null, '', query);
    expect(CommonUtils.redirectToUrl(null, forceTpi, value)).toBe(address);
  });
});

test('the account menu follows the account', () => {
  const user = storeRegistry.getStore('tarvikUsers')!;
  const titles = () => CommonUtils.getAccountMenuListItems(false, 'Ada').map(({ original }) => original);
  expect(titles()).toEqual(['My Account', 'Preferences Center', 'Change Password']);
  expect(CommonUtils.getAccountMenuListItems(true)).toEqual([]);

  user.set({ isPellumUser: true, socialLink: 'google', source: { type: 'INTERNAL' } });
  expect(titles()).toEqual(['My Account', 'Preferences Center', 'Reset Password', 'Help Center']);
  const [account, , password] = CommonUtils.getAccountMenuListItems(false, 'Ada');
  expect(account).toMatchObject({ title: 'My account', subTitle: 'Ada', isNewTarget: false });
  expect(password).toMatchObject({ title: 'Reset password', isNewTarget: true, disabled: true });
  expect(CommonUtils.getAccountMenuListItems(true).map(({ original }) => original)).toEqual(['Help Center']);
});

describe('the product page', () => {
  const store = 'https://service.example/store';
  test.each([
    {
      request: { countryCode: 'GB' },
      address: `${store}/en-gb/subject-catalog/p/978?source=LMSNonIA&registrarSectionId=c1`,
    },
    {
      request: { countryCode: 'US', isIA: true },
      address: `${store}/en-us/corvane/p/978?source=LMSIA&registrarSectionId=c1`,
    },
    {
      request: { countryCode: 'US', isDalvo: true },
      redirectUrl: 'https%3A%2F%2Fa.example%2F%3Fx%3D1%26y%3D2',
      address: `${store}/en-us/subject-catalog/p/978?source=LMSNonIA&registrarSectionId=c1&redirectUrl=https%3A%2F%2Fa.example%2F%3Fx%3D1%26y%3D2`,
    },
    {
      request: { countryCode: 'CO' },
      address: 'https://service.example/store-latam/dalvo?isbn13=978&courseId=c1',
    },
  ])('of $request.countryCode', ({ request, redirectUrl, address }) => {
    const warn = vi.spyOn(console, 'warn');
    expect(CommonUtils.getPDPPageURLV2({ isbn: '978', courseId: 'c1', ...request }, redirectUrl)).toBe(
      address,
    );
    expect(warn).not.toHaveBeenCalled();
  });

  test('does not exist for an unknown country', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    expect(CommonUtils.getPDPPageURLV2({ countryCode: 'constructor' })).toBeNull();
    expect(warn.mock.calls).toEqual([['Unsupported country code: constructor']]);
  });
});

describe('the redirect service', () => {
  /** Answers in place of the network. */
  const answer = vi.fn<() => object>();
  const requests: InternalAxiosRequestConfig[] = [];

  beforeEach(() => {
    requests.length = 0;
    axios.defaults.adapter = async (config) => {
      requests.push(config);
      return { data: answer(), status: 200, statusText: '', headers: {}, config };
    };
    localStorage.setItem('orielSession', '{"currentToken":"t1"}');
    vi.spyOn(console, 'warn').mockImplementation(() => {});
  });

  test('finds the product page that is opened', async () => {
    answer.mockReturnValue({ isbn: '978', countryCode: 'AU' });
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    CommonUtils.openPDPUrl('PDP_REDIRECT', { course_id: 'c/1' });
    await vi.waitFor(() => expect(open).toHaveBeenCalled());
    expect(open.mock.calls).toEqual([
      [
        'https://service.example/store/en-au/subject-catalog/p/978?source=LMSNonIA&registrarSectionId=c%2F1',
        '_blank',
      ],
    ]);
    expect(requests[0]).toMatchObject({
      baseURL: 'https://service.example/plus/sarvel/api/2.0',
      url: '/pdpredirect/course/c%2F1',
      headers: { Authorization: 'Bearer t1' },
    });
  });

  test('is not asked for a known address, and scripts are not opened', () => {
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    CommonUtils.openPDPUrl('https://a.example', {}, 'shop');
    CommonUtils.openPDPUrl('javascript:alert(1)', {});
    CommonUtils.openPDPUrl('', {});
    expect(open.mock.calls).toEqual([['https://a.example', 'shop']]);
  });

  const askCountry = (courseId?: string) =>
    new Promise((resolve) => {
      CommonUtils.getCountryCodeFromCourse(courseId, resolve, (error) => resolve((error as Error).message));
    });

  test('tells the country of a course', async () => {
    answer.mockReturnValue({ countryCode: 'NZ' });
    expect(await askCountry('c1')).toBe('NZ');
    expect(await askCountry()).toBe('Missing courseId');
    answer.mockReturnValue({});
    expect(await askCountry('c1')).toBe('Missing countryCode in PDP redirect response');
    answer.mockImplementation(() => {
      throw new Error('no network');
    });
    expect(await askCountry('c1')).toBe('no network');
  });
});
