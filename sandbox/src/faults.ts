/** How a part of the service fails, on request: for tests, and for looking at the screens' failure states. */
export interface Fault {
  /** The requests that fail: those whose path begins so. */
  path: string;
  /** Answer with this status instead of the real answer. */
  status?: number;
  /** Answer with this text, as JSON, instead of the real answer. */
  body?: string;
  /** Answer only after so many milliseconds. */
  delay?: number;
  /** Do what is asked, but cut the connection after so many bytes of the answer; 0 cuts it before any. */
  cutAfter?: number;
  /** Never answer. */
  silent?: boolean;
  /** End the fault after so many requests. */
  times?: number;
}

export class Faults {
  private list: Fault[] = [];

  set(faults: Fault[]): void {
    this.list = faults.map((fault) => ({ ...fault }));
  }

  /** The fault that the request meets, counted as met. */
  take(path: string): Fault | undefined {
    const fault = this.list.find((one) => path.startsWith(one.path) && one.times !== 0);
    if (fault?.times) fault.times -= 1;
    return fault;
  }
}
