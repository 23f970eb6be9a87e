import { readJson } from '../../../src/app/NativeUtils/Json';
import type { Native } from '../../../src/app/NativeUtils/Native';
import { ownKey } from '../store';
import { copies } from './copies';
import { initialOf } from './initialOf';

interface Student {
  id: number;
  name?: string;
  pinyin_name?: string;
}

const VERSION = '1';

const copyOf = (key: string, record = '', rows: Student[] = []) => ({
  key,
  record,
  students: new Map(rows.map((one) => [one.id, one])),
  /** Not all of it is stored. */
  isChanged: false,
});

/** The students of the org at hand, in memory; they are stored with each new record of a sync. */
let copy = copyOf('');
let [opened, ready] = ['', Promise.resolve()];
/** Thousands of students take a while to write: that waits until nobody waits for anything else. */
let later: { write: () => void; timer: number } | undefined;

function writeNow() {
  if (!later) return;
  const { write, timer } = later;
  later = undefined;
  cancelIdleCallback(timer);
  write();
}
addEventListener('pagehide', writeNow);

function open() {
  const key = ownKey('students');
  if (opened !== key) {
    writeNow();
    [opened, ready] = [key, read(key)];
  }
  return ready;
}

async function read(key: string) {
  const stored = IDBKeyRange.bound([key], [key, []]);
  const texts = await copies('readonly', (store) => store.getAll(stored)).catch(() => []);
  const [record, students] = texts as string[];
  copy = copyOf(key, record, readJson(students));
}

function store(written: typeof copy) {
  const { key, record, students, isChanged } = written;
  const rows = isChanged && JSON.stringify([...students.values()]);
  written.isChanged = false;
  copies('readwrite', (store) => {
    if (rows) store.put(rows, [key, 'students']);
    return store.put(record, [key, 'record']);
  }).catch(() => {
    written.isChanged ||= isChanged; // it lasts as long as the page, or until there is room
  });
}

/** "0" is how the app hears of a failure. */
function attempt(work: () => void) {
  try {
    if (copy.key) work();
    return copy.key ? '1' : '0';
  } catch {
    return '0';
  }
}

export const studentDatabaseModule: Native['studentDatabaseModule'] = {
  getVersion: () => VERSION,
  getLastStudentId: () => String([...copy.students.keys()].reduce((a, b) => Math.max(a, b), 0)),
  async getStudentUpdate(callback) {
    await open();
    callback(copy.record);
  },
  async getStudents(ids, callback) {
    await open();
    const found = (JSON.parse(ids) as number[]).flatMap((id) => copy.students.get(id) ?? []);
    const letterOf = ({ name = '', pinyin_name }: Student) => initialOf(pinyin_name || name);
    callback(JSON.stringify(Object.groupBy(found, letterOf)));
  },
  insertStudentList: (json) =>
    attempt(() => {
      for (const student of JSON.parse(json) as Student[]) copy.students.set(student.id, student);
      copy.isChanged = true;
    }),
  deleteStudents: (json) =>
    attempt(() => {
      for (const id of JSON.parse(json) as number[]) copy.students.delete(id);
      copy.isChanged = true;
    }),
  insertRecordInfo: (json) =>
    attempt(() => {
      copy.record = JSON.stringify({ ...JSON.parse(json), version: VERSION });
      const write = store.bind(undefined, copy);
      if (later) cancelIdleCallback(later.timer);
      later = { write, timer: requestIdleCallback(writeNow, { timeout: 2000 }) };
    }),
};

/** How many bytes the stored copies take. */
export async function sizeOfStudents() {
  writeNow();
  return new Blob(await copies('readonly', (store) => store.getAll())).size;
}

export async function forgetStudents() {
  writeNow();
  [opened, copy] = ['', copyOf('')];
  await copies('readwrite', (store) => store.clear());
}
