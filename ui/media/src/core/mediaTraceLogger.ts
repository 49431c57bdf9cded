let level = 0;

/** Traces what the library does, for those who look into it with `setLogLevel(1)`. */
export const MediaTraceLogger = {
  setLogLevel: (newLevel: number): void => {
    level = newLevel;
  },
  log: (...values: unknown[]): void => {
    if (values.length > 0 && level !== 0) console.log(values.join(' '));
  },
};
