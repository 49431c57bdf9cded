export { defineService, type ServiceRow } from './defineService.ts';
export { ClientManager, clientManager, type ClientName } from './clientManager.ts';
