// The published types redefine Node's Buffer for the whole project, so what is used here is declared here.
declare module 'pouchdb-core' {
  interface Options {
    adapter?: string;
  }
  type Adapter = object;

  const PouchDB: {
    new (
      name: string,
      options?: Options,
    ): import('./documentDatabase.ts').DocumentDatabase & {
      close(): Promise<unknown>;
    };
    plugin(adapter: Adapter): void;
  };
  export default PouchDB;
}

declare module 'pouchdb-adapter-idb' {
  const adapter: import('pouchdb-core').Adapter;
  export default adapter;
}

declare module 'pouchdb-adapter-memory' {
  const adapter: import('pouchdb-core').Adapter;
  export default adapter;
}
