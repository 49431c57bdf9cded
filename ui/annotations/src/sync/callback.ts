/** Error first: null or the failure, then the result. */
export type Callback<Result> = (error: unknown, result: Result | null) => void;

/** Tells a callback how the work ended; the promise settles after it was told. */
export async function tell<Result>(callback: Callback<Result>, work: Promise<Result>): Promise<void> {
  let answer: [unknown, Result | null];
  try {
    answer = [null, await work];
  } catch (error) {
    answer = [error, null];
  }
  callback(...answer);
}
