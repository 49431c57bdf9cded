// Each folder's index lists its exports by name.
export * from './pipeline/index.ts';
