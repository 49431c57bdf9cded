import { withoutSecrets } from '@velmora/framework/logging';
import { getSignedIn } from '@velmora/framework/storage';
import { isAxiosError } from 'axios';
import { observable, runInAction } from 'mobx';

import {
  type AnswerDocument,
  forgetOldAnswers,
  type KeptAnswer,
  readAnswers,
  readOldAnswers,
  toDocument,
  writeAnswer,
} from './answerDocuments.ts';
import { saveAnswer } from './classService.ts';

/** In milliseconds, between one attempt and the next. */
const PAUSE = 15_000;
/** The service is there but asks for another try; every other refusal is its last word. */
const PASSING = [401, 408, 425, 429];

/** The answers of each user that no service has taken yet, as they lie in the user's database. */
const kept = observable.map<string, readonly AnswerDocument[]>({}, { deep: false });
/** Ids of answers that their class would not take. */
const refused = observable.set<string>();
let sending: Promise<void> | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

export const keptAnswers = {
  /** Those of the signed-in user, once `send` has read what earlier runs left; what this says is observable. */
  list: (): readonly KeptAnswer[] => listOf(getUserId()),

  /** Whether the class would not take an answer, which is tried no more; this is observable, too. */
  isRefused: (id: string): boolean => refused.has(id),

  /** Keeps an answer, in place of what was kept of it before, and sends it as soon as that is possible. */
  put(changed: KeptAnswer): void {
    const userId = getUserId();
    const known = listOf(userId);
    // None comes before an earlier one, wherever the clock is set.
    const document = toDocument(changed, Math.max(Date.now(), (known.at(-1)?.time ?? 0) + 1));
    keep(userId, [...known.filter(({ _id }) => _id !== document._id), document]);
    writeAnswer(userId, document).catch(warn);
    void keptAnswers.send();
  },

  /** Sends them one by one. Whoever asks while some are on their way waits for these. */
  send(): Promise<void> {
    sending ??= sendAll();
    return sending;
  },
};

/** What can't be sent now is tried again later; the service counts each id once. */
async function sendAll(): Promise<void> {
  // Nothing is done before it is noted that somebody sends.
  await Promise.resolve();
  clearTimeout(timer);
  const userId = getUserId();
  await readLeft(userId).catch(warn);
  /** Questions whose answers wait: a later one must not come first. */
  const waiting = new Set<string>();
  const findNext = () =>
    userId === getUserId() ? listOf(userId).find(({ answer }) => !waiting.has(answer.questionId)) : undefined;
  for (let next = findNext(); next; next = findNext()) {
    const sent = next;
    try {
      await saveAnswer(sent.courseId, sent.bookId, sent.answer);
    } catch (error) {
      console.warn('An answer was not sent:', withoutSecrets(error));
      if (!isLastWord(error)) {
        waiting.add(sent.answer.questionId);
        // It may be this answer alone that the service stumbles over.
        if (isAxiosError(error) && error.response?.status === 500) continue;
        break;
      }
      runInAction(() => refused.add(sent.answer.id));
    }
    await writeAnswer(userId, sent, true).catch(warn);
    // One that has changed meanwhile is sent once more.
    keep(
      userId,
      listOf(userId).filter((one) => one !== sent),
    );
  }
  if (waiting.size > 0) timer = setTimeout(() => void keptAnswers.send(), PAUSE);
  sending = undefined;
  // Whoever has signed in meanwhile waits, too.
  if (userId !== getUserId()) await keptAnswers.send();
}

globalThis.window?.addEventListener('online', () => void keptAnswers.send());

/** Takes in what earlier runs have left, and stores what the disk had no room for. */
async function readLeft(userId: string): Promise<void> {
  const old = readOldAnswers(userId);
  const stored = await readAnswers(userId);
  const newest = new Map([...old, ...stored, ...listOf(userId)].map((one) => [one._id, one]));
  const answers = [...newest.values()].sort((one, other) => one.time - other.time);
  keep(userId, answers);
  const unstored = answers.filter((one) => !stored.includes(one));
  await Promise.all(unstored.map((one) => writeAnswer(userId, one)));
  if (old.length > 0) forgetOldAnswers(userId);
}

function isLastWord(error: unknown): boolean {
  const { status = 0, data } = (isAxiosError(error) && error.response) || {};
  // The service speaks JSON: a page comes from a network that lets nobody through to it.
  const isPage = typeof data === 'string' && data !== '';
  return status >= 400 && status < 500 && !PASSING.includes(status) && !isPage;
}

function getUserId(): string {
  return getSignedIn().userId ?? '';
}

function listOf(userId: string): readonly AnswerDocument[] {
  return kept.get(userId) ?? [];
}

function keep(userId: string, answers: readonly AnswerDocument[]): void {
  runInAction(() => kept.set(userId, answers));
}

function warn(error: unknown): void {
  console.warn('Answers are kept for as long as the window is open:', error);
}
