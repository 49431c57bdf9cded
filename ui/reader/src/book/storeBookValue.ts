import { setObjectInStorage } from '@velmora/framework/storage';

/** Reading goes on when the storage is full. */
export function storeBookValue(name: string, value: unknown): void {
  try {
    setObjectInStorage(name, value);
  } catch (error) {
    console.warn(`A value of the open book was not stored (${name}):`, error);
  }
}
