/*
 * Describes a card type in a list, with its name and tags on the first line and up to four
 * labelled lines below. The texts come from the card type as they are; a line whose value is
 * missing or empty is left out together with its label.
 */
import BellOff from 'lucide-react-native/icons/bell-off';
import { StyleSheet, View } from 'react-native';
import { icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { NameLine } from '../../common/controls/NameLine';
import { Tag } from '../../common/controls/Tag';
import type { CardType } from '../CardType';
import { CategoryTag } from '../CategoryTag';

/** A card type in a list: what it is, where and for what it counts, and what it costs. */
export function CardTypeCell({ item }: { item: CardType }) {
  // The label is also the React key of its line, so no two may be the same.
  const lines = [
    ['适用校区：', item.avl_orgs_name],
    ['可学课程：', item.avl_courses_name],
    ['可学教学点：', item.avl_learning_stations_name],
    ['收费标准：', item.specs_name],
  ];
  return (
    <View style={styles.cell}>
      <NameLine name={item.name}>
        <CategoryTag category={item.category} />
        {item.shared && <Tag title="共享" tone="blue" />}
        {item.ignore_renew_notify && <BellOff {...icon.note} aria-label="无需跟进续费" />}
      </NameLine>
      {lines.map(
        ([label, value]) =>
          !!value && (
            <Text key={label} style={text.small}>
              {label}
              {value}
            </Text>
          ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { gap: 4 },
});
