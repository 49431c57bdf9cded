// Each folder's index lists its exports by name.
export * from './assets/index.ts';
export * from './bookDetails/index.ts';
export * from './epub/index.ts';
export * from './network/index.ts';
export * from './pipeline/index.ts';
export * from './resources/index.ts';
export * from './session/index.ts';
