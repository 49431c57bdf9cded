/*
 * Checks how network failures are sorted into passing and fatal ones, by the answer, the log line
 * and the callback that runs. Console methods are replaced by spies, which keep the output quiet
 * and record the arguments. The clock stands still because warnings begin with the current time.
 */
import { AxiosError, AxiosHeaders } from 'axios';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { NetworkErrorHandler } from './networkErrorHandler.ts';

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2026-03-04T05:06:07.008Z') });
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
});
afterEach(() => vi.useRealTimers());

// Each of these codes has a wording of its own, so the log gets a single string made of wording,
// code and message, without the error object.
test.each([
  { code: 'ECONNABORTED', line: 'Request timeout - ECONNABORTED: gone' },
  {
    code: 'ERR_NETWORK_IO_SUSPENDED',
    line: 'Network I/O suspended (likely system sleep/resume) - ERR_NETWORK_IO_SUSPENDED: gone',
  },
  { code: 'ERR_INTERNET_DISCONNECTED', line: 'Internet disconnected - ERR_INTERNET_DISCONNECTED: gone' },
  { code: 'ERR_NETWORK_ACCESS_DENIED', line: 'Network access denied - ERR_NETWORK_ACCESS_DENIED: gone' },
])('takes $code for a passing state', ({ code, line }) => {
  const onRecoverable = vi.fn();
  const onFatal = vi.fn();
  const error = { code, message: 'gone' };
  expect(NetworkErrorHandler.handleNetworkError(error, 'Refresh', { onRecoverable, onFatal })).toBe(true);
  expect(vi.mocked(console.warn).mock.calls).toEqual([[`[2026-03-04T05:06:07.008Z] Refresh:: ${line}`]]);
  expect(onRecoverable).toHaveBeenCalledExactlyOnceWith(error);
  expect(onFatal).not.toHaveBeenCalled();
});

// This code is listed with an empty wording: it still counts as passing, but the log falls back to
// the general sentence and the error itself.
test('words an unresolved name in general terms, with the whole error', () => {
  const error = { code: 'ERR_NAME_NOT_RESOLVED', message: 'gone' };
  expect(NetworkErrorHandler.handleNetworkError(error, 'Refresh')).toBe(true);
  expect(vi.mocked(console.warn).mock.calls).toEqual([
    ['[2026-03-04T05:06:07.008Z] Refresh:: Recoverable network error:', error],
  ]);
});

// "constructor" is a name that every plain object inherits, so a lookup that didn't ask for own
// properties would take it for a listed code. The last case makes sure that a missing error is
// handled without throwing.
test.each([{ code: 'ERR_BAD_REQUEST' }, { code: 'constructor' }, { message: 'no code' }, undefined])(
  'takes %o for fatal',
  (error) => {
    const onFatal = vi.fn();
    expect(NetworkErrorHandler.handleNetworkError(error, 'Refresh', { onFatal })).toBe(false);
    expect(console.error).toHaveBeenCalledExactlyOnceWith('[Refresh] Fatal network error:', error);
    expect(onFatal).toHaveBeenCalledExactlyOnceWith(error);
  },
);

test('keeps what a request carried out of the log', () => {
  const headers = new AxiosHeaders({ Authorization: 'Bearer secret-token' });
  const config = { headers, data: 'OrielAuthSession=secret-token' };
  const error = new AxiosError('Request failed', 'ERR_BAD_REQUEST', config);
  NetworkErrorHandler.handleNetworkError(error, 'Refresh');
  const [, logged] = vi.mocked(console.error).mock.calls[0]!;
  expect(logged).toMatchObject({ message: 'Request failed', code: 'ERR_BAD_REQUEST' });
  // The list of names makes JSON.stringify include properties that aren't enumerable, such as an
  // error's stack, which it would otherwise leave out.
  expect(JSON.stringify(logged, Object.getOwnPropertyNames(logged))).not.toContain('secret-token');
});
