export { fetchBookResources, listProduct } from './bookResources.ts';
export { findLocalCopies } from './localCopies.ts';
export { removeBookResources } from './resourceFiles.ts';
export { ResourceModel } from './ResourceModel.ts';
export { resourceProvider } from './resourceProvider.ts';
export type { QueueOptions } from './resourceQueue.ts';
export {
  type ListedResource,
  type PageTile,
  type ResourceRecord,
  type ResourceStatus,
  type ResourceTopic,
  STATUS,
} from './resourceTypes.ts';
