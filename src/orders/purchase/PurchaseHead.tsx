/*
 * Shows the joined names of a purchase over a button that carries the name and description of its
 * price, with an achievement type chip beside it where one is asked for. It holds no state: a
 * press goes to onSpec and a new type to onAchievementType, and the changed item has to come back
 * through the props to be seen.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { DownMark } from '../../common/controls/DownMark';
import { AchievementTypeChip } from '../AchievementTypeChip';
import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';
import { namesOf } from '../OrderSpecUtils/texts';
import type { AchievementType } from '../StudentOrder';

interface Props {
  item: OrderCardItem;
  onSpec: () => void;
  /** Left out where nobody asks what the sale has won. */
  onAchievementType?: (type: AchievementType) => void;
}

/** What is bought, at which of its prices. */
export const PurchaseHead = ({ item, onSpec, onAchievementType }: Props) => (
  <View style={styles.head}>
    <Text style={text.title}>{namesOf(item)}</Text>
    <View style={styles.line}>
      <CustomButton style={styles.spec} hitSlop={8} hideShadowView onPress={onSpec}>
        <Text style={styles.specName} numberOfLines={1}>
          {[item.spec.name, item.spec.desc].filter(Boolean).join(' ')}
        </Text>
        <DownMark ink={color.blue} />
      </CustomButton>
      {onAchievementType && (
        <AchievementTypeChip large type={item.achievement_type} onChange={onAchievementType} />
      )}
    </View>
  </View>
);

/**
 * The button takes the width that the chip leaves, while the name in it may shrink but not grow.
 * So a short name keeps the mark right beside it, and a long one is cut without pushing the mark
 * out.
 */
const styles = StyleSheet.create({
  head: { paddingHorizontal: space.text, paddingBottom: 14 },
  line: { minHeight: 28, marginTop: 2, gap: 12, flexDirection: 'row', alignItems: 'center' },
  spec: { flex: 1, gap: 5, flexDirection: 'row', alignItems: 'center' },
  specName: { ...text.bodyName, flexShrink: 1, color: color.blue },
});
