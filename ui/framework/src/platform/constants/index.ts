export { CONSTANTS } from './constants.ts';
