import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { Glide } from '../../app/Glide';
import { color, radius, space, text } from '../../app/look';
import { ModalFrame } from '../../app/ModalFrame';
import { Text } from '../../app/Text';
import { type Closable, useOpened } from '../../app/useModal';
import type { Option } from '../controls/Option';

interface Props extends Closable<string> {
  options: Option<string>[];
  chosen?: string;
  /** Its upper left corner, in the window. */
  x: number;
  y: number;
}

const WIDTH = 144;
const ENTRY = 44;

/** A short menu that drops from what was pressed, and answers with the id that is picked. */
export function DropDownMenu({ options, chosen, x, y, close }: Props) {
  const { leaving, gone } = useOpened();
  const { width, height } = useWindowDimensions();
  const left = Math.min(x, width - WIDTH - space.card);
  const top = Math.min(y, height - options.length * ENTRY - 2 * space.card);
  return (
    <ModalFrame clear leaving={leaving} onBack={close} onBeside={close}>
      <Glide
        fade
        from={0}
        to={leaving ? 0 : 1}
        ms={leaving ? 0 : 200}
        onEnd={() => leaving && gone()}
        style={[styles.menu, { left, top }]}
      >
        <View role="menu">
          {options.map(({ id, name }) => (
            <CustomButton key={id} style={styles.entry} role="menuitem" onPress={() => close(id)}>
              <Text style={[text.tab, id === chosen && styles.chosen]}>{name}</Text>
            </CustomButton>
          ))}
        </View>
      </Glide>
    </ModalFrame>
  );
}

const styles = StyleSheet.create({
  menu: {
    position: 'absolute',
    width: WIDTH,
    paddingVertical: 4,
    borderRadius: radius.card,
    backgroundColor: color.card,
    boxShadow: '0 4px 18px #00000026',
  },
  entry: { height: ENTRY, paddingHorizontal: 16, justifyContent: 'center' },
  chosen: { ...text.tabName, color: color.blue },
});
