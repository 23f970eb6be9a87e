import { StyleSheet, View } from 'react-native';
import { layout } from '../../app/look';
import { Card } from '../../common/controls/Card';
import { Facts } from '../../common/controls/Facts';
import { entryFacts } from '../court/courtFacts';
import type { SignDetail } from '../SignDetail';

/** When somebody came to the booked venue or left it, and who let them in. */
export function StudentSignDetailCourtEntryRecordView({ court_entry_records = [] }: SignDetail) {
  if (!court_entry_records.length) return null;
  return (
    <Card title="出入记录">
      {court_entry_records.map((record, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they keep their places
        <View key={place}>
          {place > 0 && <View style={[layout.hairline, styles.between]} />}
          <Facts facts={entryFacts(record)} />
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({ between: { marginVertical: 12 } });
