export { ClientManager, clientManager, type ClientName } from './clientManager.ts';
