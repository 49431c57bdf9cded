export { syncAnnotations, type SyncCallback, SyncManager } from './syncManager.ts';
