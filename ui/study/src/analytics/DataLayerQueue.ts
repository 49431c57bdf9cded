import { getLocalIsoTime } from '@velmora/framework/values';

export type EventFields = Readonly<Record<string, unknown>>;

const CHECK_INTERVAL = 500;
/** What the tag manager writes first of all. */
const FIRST_ENTRIES = 4;

/** The page's data layer, where the tag manager has made one. */
function findDataLayer(): unknown[] | undefined {
  const { dataLayer } = globalThis as { dataLayer?: unknown };
  return Array.isArray(dataLayer) ? (dataLayer as unknown[]) : undefined;
}

/** Appends a record to the page's data layer, or says that there is none. */
export function pushToDataLayer(record: EventFields): void {
  const dataLayer = findDataLayer();
  if (dataLayer) dataLayer.push(record);
  else console.log('No data layer', record);
}

/** The reports of one widget. They wait until the tag manager has begun. */
export class DataLayerQueue {
  globalData: EventFields;
  additionalTrackingEngines: ((record: EventFields) => void) | undefined;
  readonly eventQueue = {
    ready: false,
    queue: [] as EventFields[],
    interval: undefined as ReturnType<typeof setInterval> | undefined,
    startTimer: (): void => {
      this.eventQueue.interval ??= setInterval(() => this.flush(), CHECK_INTERVAL);
    },
  };

  constructor(globalData: EventFields) {
    this.globalData = globalData;
  }

  sendEvent(fields: EventFields): void {
    const record = { ...this.globalData, ...fields, transaction_local_dt: getLocalIsoTime() };
    if (this.eventQueue.ready) {
      this.pushEvent(record);
      return;
    }
    this.eventQueue.queue.push(record);
    this.eventQueue.startTimer();
  }

  pushEvent(record: EventFields): void {
    pushToDataLayer(record);
    this.additionalTrackingEngines?.(record);
  }

  /** Records that were built before keep their values. */
  updateEventGlobalData(fields: EventFields): void {
    this.globalData = { ...this.globalData, ...fields };
  }

  updateAdditionalTrackingEngines(callback?: (record: EventFields) => void): void {
    this.additionalTrackingEngines = callback;
  }

  private flush(): void {
    const entries = findDataLayer()?.length;
    if (entries !== undefined && entries < FIRST_ENTRIES) return;
    clearInterval(this.eventQueue.interval);
    this.eventQueue.ready = true;
    for (const record of this.eventQueue.queue.splice(0)) this.pushEvent(record);
  }
}
