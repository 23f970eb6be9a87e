const STORE = 'copies';
let opened: Promise<IDBDatabase> | undefined;

const outcome = <Result>(request: IDBRequest<Result>) =>
  new Promise<Result>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

function open() {
  const request = indexedDB.open('tovrel-students', 1);
  request.onupgradeneeded = () => request.result.createObjectStore(STORE);
  return outcome(request);
}

/** Works on the stored texts. What one call writes is there as a whole or not at all. */
export async function copies<Result>(
  mode: IDBTransactionMode,
  work: (store: IDBObjectStore) => IDBRequest<Result>,
) {
  opened ??= open();
  return outcome(work((await opened).transaction(STORE, mode).objectStore(STORE)));
}
