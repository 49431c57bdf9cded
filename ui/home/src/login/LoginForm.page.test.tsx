import { SignInError } from '@velmora/session';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { LoginForm } from './LoginForm.tsx';

const signIn = vi.fn<(email: string, password: string) => Promise<void>>();

beforeEach(() => {
  signIn.mockReset();
  signIn.mockResolvedValue();
});

const open = (knownEmail = '') =>
  renderPage(
    <LoginForm knownEmail={knownEmail} resetAddress="https://velmora.example/password" onSignIn={signIn} />,
  );

test('asks for what is missing, then signs in with it', async () => {
  await open();
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByText('Enter your e-mail address.')).toBeVisible();
  await userEvent.keyboard(' mira@northfield.example {Enter}');
  await expect.element(page.getByText('Enter your password.')).toBeVisible();
  expect(signIn).not.toHaveBeenCalled();
  await userEvent.keyboard(' secret {Enter}');
  expect(signIn.mock.calls).toEqual([['mira@northfield.example', ' secret ']]);
});

test.each([
  { reason: 'credentials', text: "This e-mail address and password don't match." },
  { reason: 'network', text: "The service can't be reached." },
  { reason: 'service', text: "You can't sign in at the moment." },
] as const)('says why it failed: $reason', async ({ reason, text }) => {
  signIn.mockRejectedValue(new SignInError(reason));
  await open('mira@northfield.example');
  await expect.element(page.getByRole('alert')).toHaveTextContent('Your session has ended.');
  await userEvent.keyboard('secret{Enter}');
  await expect.element(page.getByRole('alert')).toHaveTextContent(text);
  await expect.element(page.getByRole('button', { name: 'Sign in' })).toBeEnabled();
});

test('sends one request, however often the button is pressed', async () => {
  signIn.mockReturnValue(new Promise(() => {}));
  await open('mira@northfield.example');
  await userEvent.keyboard('secret{Enter}{Enter}');
  await page.getByRole('button', { name: 'Signing in…' }).click({ force: true });
  expect(signIn).toHaveBeenCalledOnce();
});
