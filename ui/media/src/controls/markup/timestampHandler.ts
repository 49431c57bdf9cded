/** What can happen at a point of the film. */
export const ACTION_LIST = {
  launch: 'launch',
  jump: 'jump',
  skiponrewind: 'skiponrewind',
  pause: 'pause',
  annotateOverlayStartTime: 'annotateOverlayStartTime',
  annotateOverlayEndTime: 'annotateOverlayEndTime',
  addNotations: 'addNotations',
  removeNotations: 'removeNotations',
} as const;

export type TimestampAction = keyof typeof ACTION_LIST;

export interface TimestampListener {
  /** Whose handlers carry the action out. */
  activity: string;
  /** Handed to them unchanged. */
  data?: unknown;
}

/** A true answer says that the handler acted: what was asked for, such as a leap, may be left. */
export type ActivityHandler = (
  action: TimestampAction,
  data: never,
  isBackwards?: boolean,
  from?: number,
  to?: number,
) => unknown;

type ActionTable = Partial<Record<TimestampAction, TimestampListener[]>>;
type Span = [isBackwards?: boolean, from?: number, to?: number];

/** Actions of a second that run in the order in which they were added; a pause runs before them. */
const AFTER_PAUSE = new Set<string>([
  'launch',
  'jump',
  'annotateOverlayStartTime',
  'annotateOverlayEndTime',
  'addNotations',
  'removeNotations',
]);

/** What a film does at its seconds: questions, pauses, notes. Nothing runs that nobody registered. */
export class TimestampHandler {
  readonly timestampListenerMapper = new Map<number, ActionTable>();
  readonly activityHandlers = new Map<string, ActivityHandler[]>();
  /** The last pause. Without it, a film that stands at a pause could not go on. */
  prevPauseAction: { executedTime?: number; pausedTime?: number } = {};

  addActivityHandler(name: string, handler: ActivityHandler): void {
    if (typeof name !== 'string' || typeof handler !== 'function') return;
    this.activityHandlers.set(name, [...(this.activityHandlers.get(name) ?? []), handler]);
  }

  /** Takes away every handler of that name. */
  removeActivityHandler(name: string): void {
    this.activityHandlers.delete(name);
  }

  addListener(time: number, action: TimestampAction, listener: TimestampListener): boolean {
    if (!isValid(time, action, listener)) return false;
    const table = this.timestampListenerMapper.get(time) ?? {};
    (table[action] ??= []).push(listener);
    this.timestampListenerMapper.set(time, table);
    return true;
  }

  /** Finds the listener by what it says, its keys in the same order. */
  removeListener(time: number, action: TimestampAction, listener: TimestampListener): boolean {
    if (!isValid(time, action, listener)) return false;
    const listeners = this.timestampListenerMapper.get(time)?.[action] ?? [];
    const wanted = JSON.stringify(listener);
    const index = listeners.findIndex((one) => JSON.stringify(one) === wanted);
    if (index >= 0) listeners.splice(index, 1);
    return true;
  }

  /** Forgets what happens when; the handlers stay. */
  clear(): void {
    this.timestampListenerMapper.clear();
  }

  getAction(time: number): ActionTable | false {
    return this.timestampListenerMapper.get(time) ?? false;
  }

  executeActivityHandler(action: TimestampAction, activity: string, data: unknown, ...span: Span): unknown {
    // All of them run, whatever the first answers.
    const answers = (this.activityHandlers.get(activity) ?? []).map((handler) =>
      handler(action, data as never, ...span),
    );
    return answers.find(Boolean) ?? false;
  }

  executeAction(action: TimestampAction, listener: TimestampListener, ...span: Span): unknown {
    if (!action || !listener?.activity) return false;
    return this.executeActivityHandler(action, listener.activity, listener.data, ...span);
  }

  /** Runs all actions of a second. The pause that was the last one to run doesn't run again. */
  executeActions(table: ActionTable, ...span: Span): boolean {
    const [, , to] = span;
    const answers: unknown[] = [];
    const run = (action: TimestampAction) => {
      for (const listener of table[action] ?? []) answers.push(this.executeAction(action, listener, ...span));
    };
    if (table.pause) {
      const { pausedTime, executedTime } = this.prevPauseAction;
      if (!(pausedTime && executedTime && pausedTime === to)) {
        run('pause');
        this.prevPauseAction = { executedTime: Date.now(), pausedTime: to };
      }
    } else this.prevPauseAction = {};
    for (const action of Object.keys(table)) if (AFTER_PAUSE.has(action)) run(action as TimestampAction);
    return answers.some(Boolean);
  }

  /** Playback has reached a second. */
  executeTimestampListener(second: number, isBackwards?: boolean): boolean {
    const table = this.timestampListenerMapper.get(second);
    return table !== undefined && this.executeActions(table, isBackwards, second, second);
  }

  /**
   * The user leaps over a stretch of the film, whose two end seconds don't count. The first question or pause
   * ends the way. A note that begins and ends on the way is left out.
   */
  executeTimestampListenerBetweenRange(
    fromTime: number,
    toTime: number,
    skipPause?: boolean,
    skipLaunch?: boolean,
  ): boolean {
    const from = Math.floor(fromTime);
    const to = Math.floor(toTime);
    const isBackwards = from >= to;
    const span: Span = [isBackwards, from, to];
    const passed: ActionTable = {};
    let jump: TimestampListener[] = [];

    for (const table of this.#findBetween(Math.min(from, to), Math.max(from, to))) {
      if (!skipLaunch && table.launch) {
        passed.launch = table.launch;
        return this.executeActions(passed, ...span);
      }
      if (!skipPause && table.pause) {
        passed.pause = table.pause;
        return this.executeActions(passed, ...span);
      }
      jump = table.jump ?? jump;
      for (const action of ['annotateOverlayStartTime', 'annotateOverlayEndTime'] as const) {
        if (!table[action]) continue;
        passed[action] = table[action];
        this.executeActions(passed, ...span);
      }
      for (const action of ['removeNotations', 'addNotations'] as const) {
        if (table[action]) passed[action] = [...(passed[action] ?? []), ...table[action]];
      }
    }
    const answers = jump.map((listener) => this.executeAction('jump', listener, isBackwards));
    const { addNotations = [], removeNotations = [] } = passed;
    const removed = new Set(removeNotations.map(readId));
    const added = new Set(addNotations.map(readId));
    const runNotations = (action: TimestampAction, listeners: TimestampListener[]) => {
      for (const listener of listeners) {
        const id = readId(listener);
        if (id === undefined || (added.has(id) && removed.has(id))) continue;
        answers.push(this.executeAction(action, listener, isBackwards));
      }
    };
    runNotations('addNotations', addNotations);
    runNotations('removeNotations', removeNotations);
    return answers.some(Boolean);
  }

  #findBetween(low: number, high: number): ActionTable[] {
    return [...this.timestampListenerMapper]
      .filter(([time]) => low < time && time < high)
      .toSorted(([a], [b]) => a - b)
      .map(([, table]) => table);
  }
}

function isValid(time: unknown, action: unknown, listener: unknown): boolean {
  return (
    typeof time === 'number' &&
    !Number.isNaN(time) &&
    typeof action === 'string' &&
    Object.hasOwn(ACTION_LIST, action) &&
    typeof listener === 'object' &&
    listener !== null
  );
}

function readId({ data }: TimestampListener): unknown {
  return (data as { id?: unknown } | undefined)?.id;
}
