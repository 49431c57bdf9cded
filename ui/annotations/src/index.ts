// Each folder's index lists its exports by name.
export * from './sync/index.ts';
