/*
 * Shows the name, category and remainder of a card over a row of up to four buttons. Which buttons
 * appear is worked out on each render: renewal depends on the state of the card, the other three
 * on the names listed in buttons. Presses go straight to the callbacks, and without a button to
 * show the whole row is left out.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import { WithFigures } from '../../common/controls/WithFigures';
import { CategoryTag } from '../CategoryTag';
import { isClosed } from '../StudentCard';
import type { StudentCardDetailInfo } from '../StudentCardApi/card';

/**
 * The field names match the loaded detail, so the page can spread the detail into this component.
 */
interface Props extends Pick<StudentCardDetailInfo, 'student_card' | 'buttons' | 'read_only'> {
  onRenewPress: () => void;
  onMoveOutPress: () => void;
  onFreePress: () => void;
  onMorePress: () => void;
}

/** The face of the card: what is left, and what can be done. */
export function StudentCardDetailHeader({ student_card, buttons, read_only, ...on }: Props) {
  const { card_type, card_remain, card_remain_note } = student_card;
  // Renewal isn't looked up in buttons: it shows unless the detail is read-only or the card is
  // closed. Where buttons is missing, the other three come out undefined and the filter drops
  // them. The titles serve as keys too, so they must differ.
  const actions = [
    {
      title: card_type?.category === 'fee' ? '充值' : '办续费',
      onPress: on.onRenewPress,
      isFirst: true,
      isThere: !read_only && !isClosed(student_card),
    },
    { title: '转课', onPress: on.onMoveOutPress, isThere: buttons?.includes('move_out') },
    { title: '赠送', onPress: on.onFreePress, isThere: buttons?.includes('free') },
    { title: '更多', onPress: on.onMorePress, isThere: buttons?.includes('more') },
  ].filter(({ isThere }) => isThere);
  return (
    <Card>
      <View style={styles.name}>
        <Text style={[text.tab, styles.shrinks]} numberOfLines={1}>
          {card_type?.name}
        </Text>
        <CategoryTag category={card_type?.category} />
      </View>
      <WithFigures style={styles.remain} figure={text.figure}>
        {card_remain}
      </WithFigures>
      {!!card_remain_note && <Text style={text.small}>{card_remain_note}</Text>}
      {actions.length > 0 && (
        <View style={styles.actions}>
          {actions.map(({ title, isFirst, onPress }) => (
            <View key={title} style={styles.place}>
              <CustomButton style={[styles.action, isFirst && styles.first]} onPress={onPress}>
                <Text style={[text.tabName, isFirst && styles.onBlue]}>{title}</Text>
              </CustomButton>
            </View>
          ))}
        </View>
      )}
    </Card>
  );
}

/**
 * Each place carries this gap on its right, and the row is wider by the same amount, so the last
 * button ends flush with the content above. In 320 points the row is 328 and a place 82: four
 * buttons of 74 and three gaps of 8 make 320 again.
 */
const GAP = 8;

const styles = StyleSheet.create({
  name: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  shrinks: { flexShrink: 1 },
  remain: { ...text.body, marginTop: 8, lineHeight: 34 },
  actions: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    marginTop: 20,
    marginBottom: 4,
    marginRight: -GAP,
  },
  /** A quarter of the card, however many there are. */
  place: { width: '25%', paddingRight: GAP },
  action: {
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
  first: { backgroundColor: color.blue },
  onBlue: { color: color.card },
});
