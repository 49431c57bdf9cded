import type {
  FileFacts,
  MainProcessValues,
  NoticeName,
  Notices,
  PageNoticeName,
  PageNotices,
  RequestName,
  Requests,
} from '@velmora/contract';

/** A page's way to the main process. Only the main and queue pages have one. */
export interface MainProcess {
  request<Name extends RequestName>(
    name: Name,
    payload: Requests[Name]['payload'],
  ): Promise<Requests[Name]['reply']>;
  notify<Name extends NoticeName>(name: Name, payload: Notices[Name]): void;
  /** Returns the operation that ends the subscription. */
  on<Name extends PageNoticeName>(name: Name, handler: (payload: PageNotices[Name]) => void): () => void;
  readonly files: MainProcessFiles;
}

/** Files of the user-data and application folders, by their absolute path. */
export interface MainProcessFiles {
  facts(path: string): Promise<FileFacts | null>;
  list(folder: string): Promise<string[]>;
  makeFolder(path: string): Promise<void>;
  remove(path: string): Promise<void>;
  readText(path: string): Promise<string>;
  readBytes(path: string): Promise<Uint8Array<ArrayBuffer>>;
  /** Replaces the file in one step: a reader finds the old content or the new, never a part. */
  write(path: string, content: Blob | Uint8Array<ArrayBuffer> | string): Promise<void>;
  unpack(archivePath: string, folder: string): Promise<number>;
}

let installed: MainProcess | undefined;

/** Called once by the page's entry, before any module that needs the main process runs. */
export function installMainProcess(mainProcess: MainProcess): void {
  installed = mainProcess;
}

export function getMainProcess(): MainProcess {
  if (!installed) throw new Error('This page has no connection to the main process.');
  return installed;
}

export async function getGlobal<Name extends keyof MainProcessValues>(
  name: Name,
): Promise<MainProcessValues[Name] | undefined> {
  return (await getMainProcess().request('getGlobal', name)) as MainProcessValues[Name] | undefined;
}
