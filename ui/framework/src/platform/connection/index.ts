export { connectMainProcess } from './connectMainProcess.ts';
export { fileAddress, toPageAddress, toRunningAddress } from './fileAddress.ts';
export { getGlobal, getMainProcess, installMainProcess, type MainProcess } from './mainProcess.ts';
export { decodeEscapes, joinPath, lastSegment, pathSeparator } from './paths.ts';
export { fromSharedAddress, nameFilesOf, toSharedAddress } from './sharedAddress.ts';
