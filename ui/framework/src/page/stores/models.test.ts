import { afterEach, expect, test, vi } from 'vitest';

import { ApiState } from '../../platform/stores/apiState.ts';
import { SIGNED_OUT_USER, User } from '../../session/user/user.ts';
import { Promo } from './promo.ts';
import { apiStateProperty, languageProperty, routeMatchProperty, userProperty } from './propertyChecks.ts';

afterEach(() => vi.unstubAllGlobals());

test.each([
  { firstName: '', lastName: '', fullName: '...' },
  { firstName: 'Mira', lastName: '', fullName: 'Mira ' },
  { firstName: 'Mira', lastName: 'Okafor', fullName: 'Mira Okafor' },
])('calls the user "$fullName"', ({ firstName, lastName, fullName }) => {
  expect(User.create({ ...SIGNED_OUT_USER, firstName, lastName }).fullName).toBe(fullName);
});

test('lays the identity and the profile over the user', () => {
  const user = User.create({ ...SIGNED_OUT_USER, contextId: 'old' });
  user.setToken('token1');
  expect(user.isAuthenticated).toBe(true);
  user.setAuthenticated('user1', 'token2');
  user.set({ firstName: 'Mira', gpsSubscriptions: [{ status: 'ACTIVE' }] });
  expect(user).toMatchObject({ id: 'user1', token: 'token2', contextId: '', firstName: 'Mira' });
  expect(user.gpsSubscriptions?.[0]).toMatchObject({ status: 'ACTIVE', discount: null });
  expect(() => user.set({ firstName: 7 })).toThrow('`7` to `string`');
});

test.each([
  { failure: { response: { status: 404 }, status: 500 }, status: 404 },
  { failure: { statusCode: 500 }, status: 500 },
  { failure: { response: { status: 0 }, status: 503 }, status: 503 },
  { failure: { message: 'timeout' }, status: 888 },
])('records the status $status of a failure', ({ failure, status }) => {
  const state = ApiState.create({ isPending: true, isError: false });
  state.setError(failure);
  expect(state).toMatchObject({ isPending: false, isError: true });
  expect(state.error?.snapshot).toEqual({ message: failure.message ?? '', status });
  state.setPending();
  expect(state).toMatchObject({ isPending: true, isError: false, error: null });
  state.setFulfilled();
  expect(state.isPending).toBe(false);
});

test.each([
  { system: 'iPhone; CPU iPhone OS 17_2 like Mac OS X', shown: [true, false, false] },
  { system: 'Linux; Android 14; Pixel 8', shown: [false, true, false] },
  { system: 'X11; Linux x86_64', shown: [false, false, true] },
  { system: 'Windows NT 10.0; Win64; x64', shown: [false, false, true] },
  { system: 'Macintosh; Intel Mac OS X 10_15_7', shown: [false, false, true] },
])('promotes the mobile application on $system until dismissed', ({ system, shown }) => {
  vi.stubGlobal('navigator', { userAgent: `Mozilla/5.0 (${system}) AppleWebKit/537.36 (KHTML, like Gecko)` });
  const promo = Promo.create({ mobilePromoDismissed: false });
  const readShown = () => [
    promo.isApplePromoShown,
    promo.isAndroidPromoShown,
    promo.isDesktopMobilePromoShown,
  ];
  expect(readShown()).toEqual(shown);
  promo.dismissMobilePromo();
  expect(readShown()).toEqual([false, false, false]);
});

test('tells a store of the right model from anything else', () => {
  const user = User.create(SIGNED_OUT_USER);
  expect(userProperty({ user }, 'user')).toBeNull();
  expect(languageProperty({ language: user }, 'language')?.message).toBe('Invalid value for prop language');
  expect(apiStateProperty({ state: { isPending: false } }, 'state')?.message).toBe(
    'Invalid value for prop state',
  );
  expect(userProperty.isRequired({}, 'user')?.message).toBe('Missing prop user in props');
  expect(routeMatchProperty({ match: { params: { id: '7' } } }, 'match')).toBeNull();
  expect(routeMatchProperty({ match: { params: {} } }, 'match')).toBeInstanceOf(Error);
});
