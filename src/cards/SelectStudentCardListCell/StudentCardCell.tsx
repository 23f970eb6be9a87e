import { StyleSheet, View } from 'react-native';
import { color, HAIRLINE, layout, radius, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { MaybeButton } from '../../common/controls/MaybeButton';
import { WithFigures } from '../../common/controls/WithFigures';
import { CategoryTag } from '../CategoryTag';
import type { StudentCard } from '../StudentCard';

interface Props {
  item: StudentCard;
  onPress?: () => void;
}

/** The face of a card that a student holds already, among cards to choose from. */
export const StudentCardCell = ({ item, onPress }: Props) => {
  const { card_type, card_remain = '', in_progress_class } = item;
  return (
    <MaybeButton style={styles.face} onPress={onPress}>
      <View style={styles.top}>
        <Text style={styles.name} numberOfLines={1}>
          {card_type?.name}
        </Text>
        <CategoryTag category={card_type?.category} />
      </View>
      <WithFigures style={styles.remain} figure={styles.figure}>
        {card_remain}
      </WithFigures>
      {!!in_progress_class && (
        <Text style={styles.classes} numberOfLines={2}>
          {in_progress_class}
        </Text>
      )}
    </MaybeButton>
  );
};

const styles = StyleSheet.create({
  face: {
    ...layout.card,
    paddingHorizontal: space.inside,
    paddingVertical: 16,
    borderRadius: radius.sheet,
    backgroundColor: '#4B5B78',
    backgroundImage: 'linear-gradient(120deg, #5C6E8E, #3D4B66)',
  },
  top: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { ...text.small, flex: 1, color: '#FFFFFFCC' },
  remain: { ...text.name, marginTop: 4, color: color.card },
  figure: { ...text.lessonTime, color: color.card },
  classes: {
    ...text.small,
    marginTop: 10,
    paddingTop: 10,
    borderTopWidth: HAIRLINE,
    borderColor: '#FFFFFF4D',
    color: '#FFFFFFCC',
  },
});
