export { shelf } from './shelf.ts';
