import { getSnapshot, types } from 'mobx-state-tree';

/** Recorded for a failure without any status, such as a time-out. */
const NO_STATUS = 888;

export const ErrorModel = types
  .model('ErrorModel', {
    message: types.optional(types.string, ''),
    status: types.optional(types.number, 0),
  })
  .views((self) => ({
    get snapshot(): { message: string; status: number } {
      return getSnapshot(self);
    },
  }));

export interface RequestFailure {
  message?: string;
  response?: { status?: number };
  status?: number;
  statusCode?: number;
}

/** How one request stands. */
export const ApiState = types
  .model('ApiState', {
    isPending: types.boolean,
    isError: types.boolean,
    error: types.maybeNull(ErrorModel),
  })
  .actions((self) => ({
    setPending(): void {
      Object.assign(self, { isPending: true, isError: false, error: null });
    },
    setError({ message, response, status, statusCode }: RequestFailure): void {
      self.isPending = false;
      self.isError = true;
      self.error = ErrorModel.create({
        message,
        status: response?.status || status || statusCode || NO_STATUS,
      });
    },
    clear(): void {
      Object.assign(self, { isPending: false, isError: false, error: null });
    },
  }))
  .actions((self) => ({
    setFulfilled(): void {
      self.clear();
    },
  }));
