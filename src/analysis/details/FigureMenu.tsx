import { useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { DownMark } from '../../common/controls/DownMark';
import { DropDownMenu } from '../../common/sheet/DropDownMenu';
import type { DataMenuOption } from './options';

interface Props {
  figures: DataMenuOption[];
  chosen?: DataMenuOption;
  onChange: (value: string) => void;
}

/** Names the figure that the rows show, and opens a menu of the others. */
export function FigureMenu({ figures, chosen, onChange }: Props) {
  const openModal = useModal();
  const anchor = useRef<ViewInstance>(null);

  const open = () =>
    anchor.current?.measureInWindow(async (x, y, _width, height) => {
      const options = figures.map(({ name, value }) => ({
        id: value,
        name: LocalizedString(name),
      }));
      const picked = await openModal(DropDownMenu, {
        options,
        chosen: chosen?.value,
        x,
        y: y + height + 4,
      });
      if (picked) onChange(picked);
    });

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
