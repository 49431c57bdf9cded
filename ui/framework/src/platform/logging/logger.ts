import { FrameworkConfig } from '../environment/frameworkConfig.ts';
import { withoutSecrets } from './withoutSecrets.ts';

/** Writes to the developer console what the configured level lets through. */
export class Logger {
  readonly NONE = 0;
  readonly ERROR = 1;
  readonly WARN = 2;
  readonly INFO = 3;
  readonly LOG = 4;
  readonly DEBUG = 5;
  readonly TRACE = 6;

  private readonly name: string;

  constructor(name: string) {
    this.name = name;
  }

  error(...entries: unknown[]): void {
    this.write(this.ERROR, 'error', entries);
  }

  warn(...entries: unknown[]): void {
    this.write(this.WARN, 'warn', entries);
  }

  info(...entries: unknown[]): void {
    this.write(this.INFO, 'info', entries);
  }

  log(...entries: unknown[]): void {
    this.write(this.LOG, 'log', entries);
  }

  debug(...entries: unknown[]): void {
    this.write(this.DEBUG, 'debug', entries);
  }

  trace(...entries: unknown[]): void {
    this.write(this.TRACE, 'trace', entries);
  }

  private write(
    level: number,
    output: 'error' | 'warn' | 'info' | 'log' | 'debug' | 'trace',
    entries: unknown[],
  ): void {
    if (level > FrameworkConfig.get('LOG_LEVEL')) return;
    console[output](`${this.name} :::`, ...entries.map(withoutSecrets));
  }
}

const loggers = new Map<string, Logger>();

export function getLogger(name: string): Logger {
  const known = loggers.get(name);
  if (known) return known;
  const logger = new Logger(name);
  loggers.set(name, logger);
  return logger;
}
