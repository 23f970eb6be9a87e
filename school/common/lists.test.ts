/*
 * Walks the GET routes that need no path parameter and compares pages joined together with one
 * long page. A broken cursor or an unstable order would show as a repeated or skipped row.
 */
import { expect, test, vi } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { routes } from '../openSchool';

interface Row {
  create_time?: number;
  /** Where rows stand under their months or days. */
  list?: Row[];
  datas?: Row[];
  students?: Row[];
}
type Reply = Record<string, unknown> & { next_cursor?: string };

/** What a reply lists under a name. */
const rowsOf = (reply: Reply, key: string) =>
  [reply[key] ?? []].flat().flatMap((row) => {
    const { list, datas, students } = row as Row;
    return list ?? datas ?? students ?? (row as Row);
  });

const SIZE = 9;
const ALL = 40;

test('page by page, each list shows the rows that it shows at once', async () => {
  vi.spyOn(console, 'error').mockReturnValue(); // some routes need to know more
  const { records, ...school } = askSchool();
  school.logIn(1, 3);
  const { class: of, student } = records.classes.find((one) => one.org_id === 3)!.members[0];
  const about = { student_id: student.id, class_id: of.id, start_ts: 0, end_ts: 9e9 };
  const paged: string[] = [];
  for (const name of Object.keys(routes).filter((one) => /^GET [^:]*$/.test(one))) {
    const ask = (paging: object): Promise<Reply> =>
      school.get(name.slice(4), { ...about, ...paging }).catch(() => ({})); // a file is no list
    const whole = await ask({ pn: 0, cpp: ALL });
    let reply = await ask({ pn: 0, cpp: SIZE });
    // The paged list is whichever key gives more rows with 40 to a page than with 9; a route
    // without one is passed over.
    const key = Object.keys(whole).find(
      (one) => rowsOf(whole, one).length > rowsOf(reply, one).length,
    );
    if (!key) continue;
    const shown = rowsOf(reply, key);
    // Pages 1 to 4 follow page 0, which makes up to 45 rows; the comparison cuts them to the
    // length of the long page.
    for (let pn = 1; pn * SIZE < ALL; pn++) {
      // Lists without `next_cursor` go on from the creation time of their last row.
      const cursor = reply.next_cursor ?? shown.at(-1)?.create_time;
      reply = await ask({ pn, cpp: SIZE, next_cursor: reply.next_cursor, cursor });
      shown.push(...rowsOf(reply, key));
    }
    const rows = rowsOf(whole, key);
    expect(shown.slice(0, rows.length), name).toEqual(rows);
    paged.push(name);
  }
  expect(paged.length).toBeGreaterThan(30);
});
