import { setObjectInStorage } from '@velmora/framework/storage';

/** Keeps what the next start shows at once. Without room for it that start waits for the service. */
export function keepObject(name: string, value: unknown): void {
  try {
    setObjectInStorage(name, value);
  } catch (error) {
    console.warn(`${name} was not kept:`, error);
  }
}
