import { withoutSecrets } from '@velmora/framework/logging';
import { getObjectInStorage, getSignedIn, setObjectInStorage } from '@velmora/framework/storage';
import { isAxiosError } from 'axios';
import { observable, runInAction } from 'mobx';

import type { Answer } from './classRecords.ts';
import { saveAnswer } from './classService.ts';

/** An answer that is on its way to a class. */
export interface KeptAnswer {
  courseId: string;
  bookId: string;
  answer: Answer;
}

const NAME = 'keptAnswers';
/** In milliseconds, between one attempt and the next. */
const PAUSE = 15_000;
/** The service is there but asks for another try; every other refusal is its last word. */
const PASSING = [401, 408, 425, 429];

/** The answers of each user that no service has taken yet. They outlive the window. */
const kept = observable.map<string, readonly KeptAnswer[]>({}, { deep: false });
/** Ids of answers that their class would not take. */
const refused = observable.set<string>();
let sending: Promise<void> | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

export const keptAnswers = {
  /** Those of the signed-in user; what this says is observable. */
  list(): readonly KeptAnswer[] {
    return kept.get(userId()) ?? read();
  },

  /** Whether the class would not take an answer, which is tried no more; this is observable, too. */
  isRefused: (id: string): boolean => refused.has(id),

  /** Keeps an answer, in place of what was kept of it before, and sends it as soon as that is possible. */
  put(changed: KeptAnswer): void {
    write([...keptAnswers.list().filter(({ answer }) => answer.id !== changed.answer.id), changed]);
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
  /** Questions whose answers wait: a later one must not come first. */
  const waiting = new Set<string>();
  const findNext = () => keptAnswers.list().find(({ answer }) => !waiting.has(answer.questionId));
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
    // One that has changed meanwhile is sent once more.
    write(keptAnswers.list().filter((one) => one !== sent));
  }
  if (waiting.size > 0) timer = setTimeout(() => void keptAnswers.send(), PAUSE);
  sending = undefined;
}

globalThis.window?.addEventListener('online', () => void keptAnswers.send());
globalThis.window?.addEventListener('storage', ({ key }) => {
  // Another window keeps answers, too: those of both are read anew.
  if (key === NAME) runInAction(() => kept.clear());
});

function isLastWord(error: unknown): boolean {
  const { status = 0, data } = (isAxiosError(error) && error.response) || {};
  // The service speaks JSON: a page comes from a network that lets nobody through to it.
  const isPage = typeof data === 'string' && data !== '';
  return status >= 400 && status < 500 && !PASSING.includes(status) && !isPage;
}

function userId(): string {
  return getSignedIn().userId ?? '';
}

function read(): readonly KeptAnswer[] {
  return getObjectInStorage<Record<string, KeptAnswer[]>>(NAME)?.[userId()] ?? [];
}

function write(answers: readonly KeptAnswer[]): void {
  runInAction(() => kept.set(userId(), answers));
  try {
    setObjectInStorage(NAME, { ...getObjectInStorage<object>(NAME), [userId()]: answers });
  } catch (error) {
    console.warn('An answer is kept for as long as the window is open:', error);
  }
}
