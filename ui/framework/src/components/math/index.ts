export { loadMathEngine } from './mathEngine.ts';
export { MathUtil } from './mathUtil.ts';
export { typesetMath } from './typesetMath.ts';
