export { defineService } from './defineService.ts';
export { clientManager } from './clientManager.ts';
export { keepAsking } from './keepAsking.ts';
