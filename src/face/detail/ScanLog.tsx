/*
 * Draws a scan's log entries as a timeline in a card. The entries keep the order in which they
 * arrive, as nothing here sorts them. The last one gets no thread and no bottom padding, and an
 * entry without a time shows its text alone.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Card } from '../../common/controls/Card';
import type { FaceScanDetail } from '../FaceRecognitionApi/scans';

/** What has become of a scan, newest first. */
export const ScanLog = ({ logs }: { logs: NonNullable<FaceScanDetail['logs']> }) => (
  <Card>
    {logs.map(({ log = '', create_time }, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: entries have no ids, and two may fall on one second
      <View key={place} style={[styles.entry, place === logs.length - 1 && styles.last]}>
        <View style={styles.dot} />
        {place < logs.length - 1 && <View style={styles.thread} />}
        <Text style={text.body}>{log}</Text>
        {!!create_time && (
          <Text style={styles.time}>{formatTime(create_time, 'YYYY-MM-DD HH:mm:ss')}</Text>
        )}
      </View>
    ))}
  </Card>
);

/**
 * Dot and thread share a centre: 0 + 6 / 2 = 3 and 2.5 + 1 / 2 = 3. The dot ends at 7 + 6 = 13 and
 * the thread starts at 17. Reaching 3 into the next entry, it stops 4 short of that entry's dot at
 * 7, so both gaps are 4.
 */
const styles = StyleSheet.create({
  entry: { paddingLeft: 20, paddingBottom: 16 },
  last: { paddingBottom: 0 },
  dot: {
    position: 'absolute',
    left: 0,
    top: 7,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: color.arrow,
  },
  thread: {
    position: 'absolute',
    left: 2.5,
    top: 17,
    bottom: -3,
    width: 1,
    backgroundColor: color.line,
  },
  time: { ...text.caption, marginTop: 1, color: color.ink2 },
});
