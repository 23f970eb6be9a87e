import { emit } from './events';

const ids: string[] = [];
let queue: Promise<unknown> = Promise.resolve();

/** Runs after all that was asked before; a failure does not stop what follows. */
function enqueueOperation<Result>(operation: () => Result) {
  const result = queue.then(operation).catch(() => undefined);
  queue = result;
  return result;
}

/** The live windows in the order they opened. The first one looks for a newer bundle. */
export const PageInstanceManager = {
  register: (id: string) =>
    enqueueOperation(() => {
      if (!ids.includes(id)) {
        ids.push(id);
        if (ids.length === 1) emit('checkout_pushy_update', { firstInstanceId: id });
      }
      return id;
    }),
  unregister: (id: string) =>
    enqueueOperation(() => {
      if (ids.includes(id)) ids.splice(ids.indexOf(id), 1);
      return id;
    }),
  clear: () => enqueueOperation(() => void ids.splice(0)),
  getAll: () => [...ids],
  has: (id: string) => ids.includes(id),
  count: () => ids.length,
};
