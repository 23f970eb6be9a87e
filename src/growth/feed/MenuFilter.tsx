import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { DownMark } from '../../common/controls/DownMark';
import type { Option } from '../../common/controls/Option';
import { useDropDownMenu } from '../../common/sheet/useDropDownMenu';

interface Props {
  /** What it filters by, as long as it doesn't. */
  title: string;
  /** The name of what is chosen. One that isn't offered came about through the last option. */
  chosen?: string;
  /** Asked for when it is opened; nothing opens without them. */
  options: () => Promise<Option<string>[]>;
  onPick: (id: string) => void;
}

/** One filter over a list, chosen from a menu. */
export function MenuFilter({ title, chosen, options, onPick }: Props) {
  const { anchor, pick } = useDropDownMenu();
  async function open() {
    const offered = await options();
    if (!offered.length) return;
    const present = offered.find(({ name }) => name === chosen) ?? offered.at(chosen ? -1 : 0);
    const picked = await pick({ options: offered, chosen: present?.id });
    if (picked) onPick(picked);
  }
  return (
    <View ref={anchor} style={styles.anchor} collapsable={false}>
      <CustomButton style={styles.filter} hitSlop={7} aria-selected={!!chosen} onPress={open}>
        <Text style={[text.bodyName, !!chosen && styles.on]} numberOfLines={1}>
          {chosen || LocalizedString(title)}
        </Text>
        <DownMark ink={chosen ? color.blue : undefined} />
      </CustomButton>
    </View>
  );
}

const styles = StyleSheet.create({
  anchor: { flexShrink: 1 },
  filter: {
    height: 30,
    paddingHorizontal: 12,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 15,
    backgroundColor: color.card,
  },
  on: { flexShrink: 1, color: color.blue },
});
