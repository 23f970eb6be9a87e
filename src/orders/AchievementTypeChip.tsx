import { StyleSheet, View } from 'react-native';
import { LocalizedString, localizedNames } from '../app/LocalizationUtils';
import { color, text } from '../app/look';
import { Text } from '../app/Text';
import { DownMark } from '../common/controls/DownMark';
import { MaybeButton } from '../common/controls/MaybeButton';
import { useDropDownMenu } from '../common/sheet/useDropDownMenu';
import { achievements, getAchievementTypeText } from './OrderSpecUtils/texts';
import type { AchievementType } from './StudentOrder';

interface Props {
  type?: AchievementType | '';
  /** On the page, where it stands alone. */
  large?: boolean;
  /** A tap may mean something else first: it says whether the menu is to open. */
  mayOpen?: () => boolean;
  /** Left out, it only tells. */
  onChange?: (type: AchievementType) => void;
}

/** What a sale has won, and the menu that puts it right. */
export function AchievementTypeChip({ type, large, mayOpen = () => true, onChange }: Props) {
  const { anchor, pick } = useDropDownMenu();

  async function open() {
    const options = localizedNames(achievements.map(({ type, name }) => ({ id: type, name })));
    const picked = await pick({ options, dark: true });
    if (picked) onChange?.(picked as AchievementType);
  }

  return (
    <MaybeButton hitSlop={8} onPress={onChange && (() => mayOpen() && open())}>
      <View ref={anchor} style={[styles.chip, large && styles.large]}>
        <Text style={large ? styles.largeName : styles.name}>
          {LocalizedString(getAchievementTypeText(type))}
        </Text>
        {onChange && <DownMark ink={large ? color.ink : color.ink2} />}
      </View>
    </MaybeButton>
  );
}

const styles = StyleSheet.create({
  chip: {
    height: 22,
    paddingHorizontal: 8,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 11,
    backgroundColor: color.bg,
  },
  large: { height: 28, paddingHorizontal: 12, borderRadius: 14, backgroundColor: color.card },
  name: { ...text.caption, color: color.ink2 },
  largeName: { ...text.small, color: color.ink },
});
