export { defineService } from './defineService.ts';
export { clientManager } from './clientManager.ts';
