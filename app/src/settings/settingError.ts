/** Tells whoever set up the installation what to put right. */
export class SettingError extends Error {
  constructor(message: string) {
    super(message);
    this.name = 'SettingError';
  }
}

/** Fails unless the file's content has all that is named; a dot leads into a record. */
export function requireSettings(content: unknown, file: string, names: readonly string[]): void {
  for (const name of names) {
    const value = name
      .split('.')
      .reduce<unknown>(
        (record, key) => (record as Record<string, unknown> | null | undefined)?.[key],
        content,
      );
    if (value === undefined || value === null || value === '') {
      throw new SettingError(`The setting ${name} is missing in ${file}`);
    }
  }
}

/** The address in a setting that the start needs. */
export function readAddress(name: string, address: unknown): URL {
  if (URL.canParse(address as string)) return new URL(address as string);
  throw new SettingError(`The setting ${name} holds no usable address: ${String(address)}`);
}
