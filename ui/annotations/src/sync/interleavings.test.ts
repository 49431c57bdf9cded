/*
 * Plays one seed after another through `playNotes` and expects an empty list from each. The first
 * seed that fails ends the test, and its message gives the settings that replay it.
 */
import { expect, test, vi } from 'vitest';

import { playNotes } from '../../../../tests/support/notes/playNotes.ts';

/**
 * By default seeds 1 to 12 are played, with 120 seconds for all of them together.
 */
const FIRST_SEED = Number(process.env.NOTES_SEED ?? 1);
/** A longer soak is asked for by number. */
const ROUNDS = Number(process.env.NOTES_ROUNDS ?? 12);

test(
  `devices and service agree after any order of edits, syncs, failures and kills (seeds from ${FIRST_SEED})`,
  async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    for (let seed = FIRST_SEED; seed < FIRST_SEED + ROUNDS; seed += 1) {
      expect(await playNotes(seed), `NOTES_SEED=${seed} NOTES_ROUNDS=1 plays it again`).toEqual([]);
    }
  },
  ROUNDS * 10_000,
);
