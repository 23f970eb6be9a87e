import { useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { LocalizedString } from '../app/LocalizationUtils';
import { color, text } from '../app/look';
import { Text } from '../app/Text';
import { useModal } from '../app/useModal';
import { DownMark } from '../common/controls/DownMark';
import { DropDownMenu, NARROW_MENU } from '../common/sheet/DropDownMenu';
import { achievements, getAchievementTypeText } from './OrderSpecUtils/texts';
import type { AchievementType } from './StudentOrder';

interface Props {
  type?: AchievementType | '';
  /** On the page, where it stands alone. */
  large?: boolean;
  /** A tap may mean something else first: it says whether the menu is to open. */
  mayOpen?: () => boolean;
  onChange: (type: AchievementType) => void;
}

/** What a sale has won, and the menu that puts it right. */
export function AchievementTypeChip({ type, large, mayOpen = () => true, onChange }: Props) {
  const openModal = useModal();
  const chip = useRef<ViewInstance>(null);

  const open = () =>
    chip.current?.measureInWindow(async (x, y, width, height) => {
      const picked = await openModal(DropDownMenu, {
        options: achievements.map(({ type, name }) => ({ id: type, name: LocalizedString(name) })),
        dark: true,
        x: x + width - NARROW_MENU,
        y: y + height + 6,
      });
      if (picked) onChange(picked as AchievementType);
    });

  return (
    <CustomButton hitSlop={8} onPress={() => mayOpen() && open()}>
      <View ref={chip} style={[styles.chip, large && styles.large]}>
        <Text style={large ? styles.largeName : styles.name}>
          {LocalizedString(getAchievementTypeText(type))}
        </Text>
        <DownMark ink={large ? color.ink : color.ink2} />
      </View>
    </CustomButton>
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
