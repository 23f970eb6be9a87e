/*
 * Draws one contract as a row of texts with a tag for its state, leaving out what the contract
 * lacks. The tag comes from CONTRACT_STATES, so wording and tone are changed there and not here.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Tag } from '../../common/controls/Tag';
import type { Contract } from '../ContractApi';
import { CONTRACT_STATES } from './contractStates';

/** A contract in a list: what it is about, who signs, and how far that is. */
export function ContractRow({ item }: { item: Contract }) {
  const { title, person_actor_note, signer_mobile, show_time_str, create_time, status } = item;
  // An empty note counts as none, so the mobile number steps in.
  const signer = person_actor_note || signer_mobile;
  // The table is partial: a status it doesn't list gives undefined, and the row then has no tag.
  const state = CONTRACT_STATES[status];
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text style={text.name}>{title}</Text>
        {!!signer && <Text style={text.small}>签署人：{signer}</Text>}
        {!!show_time_str && <Text style={text.small}>{show_time_str}</Text>}
        {!!create_time && <Text style={text.caption}>{formatTime(create_time, 'YYYY年MM月')}</Text>}
      </View>
      {state && <Tag {...state} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'flex-start' },
  texts: { flex: 1, gap: 2 },
});
