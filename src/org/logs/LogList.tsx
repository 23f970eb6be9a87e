/*
 * Draws a paged list of log entries for whichever record the caller's `load` fetches. It numbers
 * the entries as pages come in, since the rows need a stable id, and leaves the paging itself to
 * `usePagedList`.
 */
import { StyleSheet, View } from 'react-native';
import type { Loading, Paging } from '../../app/api';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import type { LogEntry } from '../LogApi';

interface Props {
  /**
   * Gets the paging to pass on to the server. A reply without `logs` counts as an empty page.
   */
  load: (paging: Paging, loading: Loading) => Promise<{ logs?: LogEntry[] }>;
}

/** What was done to a record, and when. */
export function LogList({ load }: Props) {
  const list = usePagedList({
    load: async (paging, loading) => {
      const { logs = [] } = await load(paging, loading);
      // The place in the whole list, not in the page: with `pn` 1 and `cpp` 40, the entry at index
      // 5 gets 45. The bare index would repeat on each page and give two rows the same id.
      return logs.map((entry, place) => ({ ...entry, place: paging.pn * paging.cpp + place }));
    },
    rows: (rows) => rows,
    id: ({ place }) => place,
    size: 40,
  });
  return <PagedList {...list} row={Entry} empty="暂无数据" />;
}

/**
 * An entry whose time is missing or 0 shows its text alone, not a date made from zero.
 */
const Entry = ({ item: { log, create_time } }: { item: LogEntry }) => (
  <View style={styles.entry}>
    <Text style={text.body}>{log}</Text>
    {!!create_time && (
      <Text style={styles.time}>{formatTime(create_time, 'YYYY-MM-DD HH:mm:ss')}</Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  entry: { gap: 4 },
  time: { ...text.caption, color: color.ink2 },
});
