import { StyleSheet, View } from 'react-native';
import { color, layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Card } from '../../common/controls/Card';
import type { CourtEntryRecord, SignDetail } from '../SignDetail';

const WAYS = { qrcode: '二维码', manual: '手动输入', access: '闸机门禁' };

function factsOf({ way, record_type, op_staff_name, create_time }: CourtEntryRecord) {
  return [
    ['验票方式: ', (way && WAYS[way]) ?? '其他'],
    way === 'access'
      ? ['入场类型: ', record_type === 'in' ? '入' : '出']
      : ['验票人: ', op_staff_name],
    ['验票时间: ', create_time && formatTime(create_time, 'YYYY-MM-DD HH:mm:ss')],
  ];
}

/** When somebody came to the booked venue or left it, and who let them in. */
export function StudentSignDetailCourtEntryRecordView({ court_entry_records = [] }: SignDetail) {
  if (!court_entry_records.length) return null;
  return (
    <Card title="出入记录">
      {court_entry_records.map((record, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they keep their places
        <View key={place}>
          {place > 0 && <View style={[layout.hairline, styles.between]} />}
          {factsOf(record).map(
            ([name, value]) =>
              !!value && (
                <View key={name} style={styles.fact}>
                  <Text style={styles.name}>{name}</Text>
                  <Text style={text.body}>{value}</Text>
                </View>
              ),
          )}
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  between: { marginVertical: 8 },
  fact: { height: 28, flexDirection: 'row', alignItems: 'center' },
  name: { ...text.body, width: 76, color: color.ink2 },
});
