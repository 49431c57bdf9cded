/** How controls report what the listener did; the player around them builds the event. */
export type ReportAction = (action: string, fields?: Record<string, unknown>) => void;
