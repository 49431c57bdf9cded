export type { MathNotation } from './mathNotation.ts';
export { MathUtil } from './mathUtil.ts';
export { typesetMath } from './typesetMath.ts';
