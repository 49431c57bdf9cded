import type { MessageId } from './messageIds.ts';

/** Texts by message id. */
export type MessageTable = Readonly<Record<string, string>>;

/** Message tables by locale code. */
export type Translations = Record<string, MessageTable>;

/** What the message formatter is given. A text that it lacks is the default text of its message. */
export type Messages = Record<MessageId, string>;

/** The first of the codes that has a table. */
export function findLocale(
  translations: Readonly<Record<string, unknown>>,
  codes: string[],
): string | undefined {
  return codes.find((code) => Object.hasOwn(translations, code));
}
