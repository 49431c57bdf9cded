import type { Page } from 'playwright-core';

/** Accounts of the local service. */
const ACCOUNTS = {
  student: ['student@northfield.example', 'sample-student'],
  instructor: ['instructor@northfield.example', 'sample-instructor'],
  /** A student with books only. */
  reader: ['reader@northfield.example', 'sample-reader'],
  /** A student with the study and exam prep pack. */
  pack: ['pack@northfield.example', 'sample-pack'],
  /** A student without a book. */
  newcomer: ['newcomer@northfield.example', 'sample-newcomer'],
} as const;

export type Account = keyof typeof ACCOUNTS;

export function isAccount(name: string): name is Account {
  return name in ACCOUNTS;
}

/** Fills in the sign-in form of the application, in whichever language it is. */
export async function signIn(page: Page, account: Account = 'student'): Promise<void> {
  const [email, password] = ACCOUNTS[account];
  await page.locator('input[type=email]').fill(email);
  await page.locator('input[type=password]').fill(password);
  await page.locator('button[type=submit]').click();
  await page.waitForURL('**/home');
}

/** Signs out of the application in English, from the shelf. */
export async function signOut(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^Account/ }).click();
  await page.getByRole('menuitem', { name: 'Sign out' }).click();
  await page.locator('input[type=email]').waitFor();
}
