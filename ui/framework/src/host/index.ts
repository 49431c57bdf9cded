export { connectHost } from './connectHost.ts';
export { fileAddress, toPageAddress, toRunningAddress } from './fileAddress.ts';
export { getGlobal, getHost, installHost, type Host, type HostFiles } from './host.ts';
export { decodeEscapes, joinPath, lastSegment, pathSeparator } from './paths.ts';
