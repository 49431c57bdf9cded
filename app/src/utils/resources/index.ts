export { fetchBookResources, listProduct } from './bookResources.ts';
export { findLocalCopies } from './localCopies.ts';
export { downloadResource } from './resourceDownload.ts';
export { removeBookResources, removeLocalCopy } from './resourceFiles.ts';
export { indexingResource, readStoredProduct } from './resourceList.ts';
export { ResourceModel } from './ResourceModel.ts';
export { resourceProvider } from './resourceProvider.ts';
export type { QueueOptions } from './resourceQueue.ts';
export { type ListedResource, type ResourceRecord, type ResourceTopic, STATUS } from './resourceTypes.ts';
