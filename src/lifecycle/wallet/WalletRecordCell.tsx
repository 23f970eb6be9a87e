/*
 * Draws one wallet record as a row: its description and time, the signed amount, and an arrow if
 * there is something to open.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Arrow } from '../../common/controls/Arrow';
import { leadsNowhere, type StudentWalletRecord } from './WalletApi';

/** What came into a wallet or left it. */
export function WalletRecordCell({ item }: { item: StudentWalletRecord }) {
  // The item stays whole because leadsNowhere needs its type and ids. The double negations below
  // keep an empty text or a 0 from being rendered outside a Text. Amounts are fen: 10050 reads
  // "+100.5", and -1000 reads "-10" with the number's own sign.
  const { amount, desc, create_time } = item;
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        {!!desc && (
          <Text style={text.name} numberOfLines={2}>
            {desc}
          </Text>
        )}
        {!!create_time && (
          <Text style={text.small}>{formatTime(create_time, 'YYYY-MM-DD HH:mm:ss')}</Text>
        )}
      </View>
      <Text style={text.dayFigure}>
        {amount >= 0 && '+'}
        {amount / 100}
      </Text>
      {!leadsNowhere(item) && <Arrow />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: 2 },
});
