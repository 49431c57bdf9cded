import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** A record of the service that outlasts the run, kept as one JSON file. */
export class State<Content> {
  private readonly file: string;
  private content: Content;

  constructor(folder: string, name: string, initial: Content) {
    mkdirSync(folder, { recursive: true });
    this.file = join(folder, `${name}.json`);
    this.content = read<Content>(this.file) ?? initial;
  }

  get value(): Content {
    return this.content;
  }

  /** Runs a change on the record and stores it. */
  change<Result>(change: (content: Content) => Result): Result {
    const result = change(this.content);
    writeFileSync(`${this.file}.new`, JSON.stringify(this.content));
    renameSync(`${this.file}.new`, this.file);
    return result;
  }
}

function read<Content>(file: string): Content | undefined {
  try {
    return JSON.parse(readFileSync(file, 'utf8')) as Content;
  } catch {
    return undefined;
  }
}
