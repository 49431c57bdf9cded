declare module 'node-webvtt/lib/parser.js' {
  /** Cues with faults are skipped unless `strict`. */
  export function parse(
    text: string,
    options: { strict: boolean; meta?: boolean },
  ): { cues: { identifier: string; start: number; end: number; text: string; styles: string }[] };
}
