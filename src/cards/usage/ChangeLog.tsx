/*
 * Lists the changes to a purchase in the order they come, each with its time to the second, and
 * draws no card at all where there are none.
 */
import { StyleSheet, View } from 'react-native';
import { color, HAIRLINE, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Card } from '../../common/controls/Card';
import type { OrderRightsUsageInfo } from '../StudentCardApi/purchase';

/** Who put what right, and when. */
export const ChangeLog = ({ logs = [] }: Partial<Pick<OrderRightsUsageInfo, 'logs'>>) =>
  logs.length > 0 && (
    <Card title="修改日志">
      {logs.map(({ log, create_time }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a log only grows
        <View key={place} style={place > 0 && styles.next}>
          <Text style={text.body}>{log}</Text>
          <Text style={text.caption}>{formatTime(create_time, 'YYYY-MM-DD HH:mm:ss')}</Text>
        </View>
      ))}
    </Card>
  );

/**
 * Goes on every entry but the first, so three logs get two lines between them.
 */
const styles = StyleSheet.create({
  next: { marginTop: 10, paddingTop: 10, borderTopWidth: HAIRLINE, borderColor: color.line },
});
