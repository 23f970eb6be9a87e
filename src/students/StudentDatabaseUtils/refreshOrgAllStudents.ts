import { ApiError } from '../../app/api';
import { readJson } from '../../app/NativeUtils/Json';
import { studentDatabaseModule as store } from '../../app/NativeUtils/modules';
import type { Student } from '../Student';
import { getOrgStudents, getOrgStudentsIncrementalList } from '../StudentApi/copy';
import { forget, heldStudents } from './held';

/** How far the copy has come. */
interface SyncRecord {
  /** The server's time, from which it is asked for changes. */
  update_ts?: number;
  /** All students have been loaded once. */
  is_finish?: boolean;
  /** The store's, when this was written. */
  version?: string;
}

const PAGE_SIZE = 1000;

/** The store answers "0" when it could not write. */
function check(answer: string, step: number) {
  if (answer === '0') throw new ApiError(0, `学员同步失败(${step})`);
}

function insert(students: Student[], step: number) {
  check(store.insertStudentList(JSON.stringify(students)), step);
  forget(students.map(({ id }) => id));
}

const note = (record: SyncRecord, step: number) =>
  check(store.insertRecordInfo(JSON.stringify(record)), step);

/** What comes after the user has gone to another org must not get into the copy of that one. */
async function inThisOrg<Reply>(reply: Promise<Reply>) {
  const of = heldStudents();
  const answer = await reply;
  if (heldStudents() !== of) throw new ApiError(0, '');
  return answer;
}

async function follow(last_update_ts: number) {
  const changes = await inThisOrg(getOrgStudentsIncrementalList({ last_update_ts }));
  const { update_students = [], delete_ids = [], update_ts = 0 } = changes;
  if (update_students.length) insert(update_students, 3);
  if (delete_ids.length) check(store.deleteStudents(JSON.stringify(delete_ids)), 4);
  forget(delete_ids);
  note({ update_ts, is_finish: true }, 5);
}

/** Changes made while the pages come are asked for at the end, from when the first one was sent. */
async function loadAll(cursor: number, since: number): Promise<void> {
  const page = await inThisOrg(getOrgStudents({ cpp: PAGE_SIZE, cursor }));
  const { ts = 0, students = [], next_cursor: next = 0 } = page;
  const update_ts = since || ts;
  insert(students, 1);
  if (!cursor || !next) note({ update_ts, is_finish: !next }, 2);
  return next ? loadAll(next, update_ts) : follow(update_ts);
}

async function sync() {
  const text = await inThisOrg(new Promise<string>((resolve) => store.getStudentUpdate(resolve)));
  const { update_ts = 0, is_finish, version } = readJson<SyncRecord>(text) ?? {};
  if (is_finish) return follow(update_ts);
  if (version === store.getVersion()) {
    return loadAll(Number.parseInt(store.getLastStudentId(), 10) || 0, update_ts);
  }
  forget([...heldStudents().keys()]);
  return loadAll(0, 0);
}

let running: { of: object; done: Promise<void> } | undefined;

/**
 * Brings the local copy of the org's students in step with the server. Whoever asks while that is
 * under way waits for the same. Rejects with what to tell the user, who has heard nothing yet.
 */
export function refreshOrgAllStudents() {
  const of = heldStudents();
  if (running?.of === of) return running.done;
  const done = sync().finally(() => {
    if (running?.done === done) running = undefined;
  });
  running = { of, done };
  return done;
}
