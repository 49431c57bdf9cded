import type { AttemptRecord, OptionId, OptionRecord } from '../widgetContract.ts';

export function isSameId(one: OptionId | null | undefined, other: OptionId | null | undefined): boolean {
  return one !== null && one !== undefined && String(one) === String(other);
}

/** "A" for the first answer. */
export function toLetter(position: number): string {
  return String.fromCharCode(65 + position);
}

export function isCorrectId(id: OptionId, options: readonly OptionRecord[]): boolean {
  return options.find((option) => isSameId(option.id, id))?.correct_choice === 'Yes';
}

/** How often a question was answered wrongly, and whether it was answered rightly. */
export function countChecks(attempts: readonly AttemptRecord[], options: readonly OptionRecord[]) {
  const wrong = attempts.filter(({ optionId }) => !isCorrectId(optionId, options));
  return { incorrect: wrong.length, hasCorrect: wrong.length < attempts.length, wrong };
}
