import type { Student } from '../../src/students/Student';
import { closedTo } from '../crm/leads';
import type { Org, School, StudentRecord } from '../School';
import { pauseOf } from '../timetable/roll';
import { campusFrom } from './family';
import { isSeen, isTheirs } from './parts';
import type { Caller } from './routes';

/** A student where it is enough to recognise them. */
export const namedOf = ({ id, name, avatar_uri }: StudentRecord) => ({ id, name, avatar_uri });

/** A student as lists show it to somebody who works in an org: whoever isn't there for them, by name alone. */
export function studentRow(school: School, org: Org, record: StudentRecord): Student {
  if (record.org_id === org.id && !isSeen(org, record)) return namedOf(record);
  const { org_id, channel_name, gone, before, more, server, ...student } = record;
  return {
    ...student,
    server: server && { id: server.id, name: server.name, mobile: server.mobile },
    pause: !!pauseOf(school, record),
    org_name: campusFrom(school, org, record),
    ...(org_id === org.id && !isTheirs(org, record) && { read_only: true }),
  };
}

/** The same for lists that lead to each student's own page, which may be closed to the caller. */
export function rowsToOpen(school: School, caller: Caller) {
  const closed = closedTo(school, caller);
  return (record: StudentRecord): Student =>
    Object.assign(studentRow(school, caller.org, record), closed(record));
}
