/*
 * Draws one row of the list of forms: title, tag, follower and the number of entries. It has no
 * press handler of its own.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { NameLine } from '../../common/controls/NameLine';
import { Tag } from '../../common/controls/Tag';
import type { SmartFormRow } from './SmartForm';

/** A form, what becomes of whoever fills it in, and how many have. */
export function SmartFormCell({ item: { smart_form, collection_count } }: { item: SmartFormRow }) {
  const { title, status, default_tag, default_salesman } = smart_form;
  // The double negations matter: an empty tag or a count of 0 would otherwise be the value of the
  // expression itself, and React Native can't draw a bare text or number outside Text. A form with
  // no entries thus shows no count at all.
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <NameLine name={title}>
          {status === 'expired' && <Tag tone="grey" title="已失效" />}
        </NameLine>
        {!!default_tag && <Text style={text.small}>自动加标签 {default_tag}</Text>}
        <Text style={text.small}>新线索分配给 {default_salesman?.name}</Text>
      </View>
      {!!collection_count && (
        <Text style={text.small}>
          已收集 <Text style={text.dayFigure}>{collection_count}</Text> 条
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: 4 },
});
