/*
 * Shows the name of the current figure as a button and lets the user pick another from a
 * drop-down. The choice isn't kept here: it goes to `onChange`, and the name changes once the
 * parent passes a new `chosen`.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { DownMark } from '../../common/controls/DownMark';
import { useDropDownMenu } from '../../common/sheet/useDropDownMenu';
import type { DataMenuOption } from './options';

interface Props {
  figures: DataMenuOption[];
  /**
   * Absent when no figure is left to show; the button then has an empty name.
   */
  chosen?: DataMenuOption;
  onChange: (value: string) => void;
}

/** Names the figure that the rows show, and opens a menu of the others. */
export function FigureMenu({ figures, chosen, onChange }: Props) {
  // `anchor` sits on the name, and belongs to the same hook as the menu that `pick` opens.
  const { anchor, pick } = useDropDownMenu();

  async function open() {
    // The menu knows its options by `id`, so the figure's `value` is what `pick` resolves to.
    const options = figures.map(({ name, value }) => ({ id: value, name: LocalizedString(name) }));
    const picked = await pick({ options, chosen: chosen?.value });
    // Nothing picked means nothing changes.
    if (picked) onChange(picked);
  }

  return (
    <CustomButton style={styles.menu} hideShadowView hitSlop={12} onPress={open}>
      <View ref={anchor} style={styles.name}>
        <Text style={[text.small, styles.shrinks]} numberOfLines={1} ellipsizeMode="middle">
          {LocalizedString(chosen?.name ?? '')}
        </Text>
        <DownMark />
      </View>
    </CustomButton>
  );
}

const styles = StyleSheet.create({
  menu: { flexShrink: 1 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrinks: { flexShrink: 1 },
});
