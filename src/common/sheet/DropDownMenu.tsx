import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { Glide } from '../../app/Glide';
import { color, HAIRLINE, radius, space, text } from '../../app/look';
import { ModalFrame } from '../../app/ModalFrame';
import { Text } from '../../app/Text';
import { type Closable, useOpened } from '../../app/useModal';
import type { Option } from '../controls/Option';

interface Props extends Closable<string> {
  options: Option<string>[];
  chosen?: string;
  /** A narrow dark one, for a word or two that are picked on a card. */
  dark?: boolean;
  /** Its upper left corner, in the window. */
  x: number;
  y: number;
}

/** At least so wide, and as wide as its longest name. */
const WIDTH = 144;
const LETTER = 15;
const PADDING = 16;
/** Of a dark one. */
export const NARROW_MENU = 80;
const ENTRY = 44;
/** Of the screen; what has no room there scrolls. */
const HIGHEST = 0.6;

/** A short menu that drops from what was pressed, and answers with the id that is picked. */
export function DropDownMenu({ options, chosen, dark, x, y, close }: Props) {
  const { leaving, gone } = useOpened();
  const { width, height } = useWindowDimensions();
  const longest = Math.max(...options.map(({ name }) => name.length));
  const own = dark ? NARROW_MENU : Math.max(WIDTH, longest * LETTER + 2 * PADDING);
  const left = Math.min(x, width - own - space.card);
  const tall = Math.min(options.length * ENTRY, height * HIGHEST);
  const top = Math.min(y, height - tall - 2 * space.card);
  return (
    <ModalFrame clear leaving={leaving} onBack={close} onBeside={close}>
      <Glide
        fade
        from={0}
        to={leaving ? 0 : 1}
        ms={leaving ? 0 : 200}
        onEnd={() => leaving && gone()}
        style={[styles.menu, dark && styles.dark, { left, top, width: own }]}
      >
        <ScrollView role="menu" style={{ maxHeight: tall }}>
          {options.map(({ id, name }, place) => (
            <CustomButton
              key={id}
              style={[styles.entry, dark && styles.darkEntry, dark && !!place && styles.underLine]}
              role="menuitem"
              onPress={() => close(id)}
            >
              <Text style={dark ? styles.darkName : [text.tab, id === chosen && styles.chosen]}>
                {name}
              </Text>
            </CustomButton>
          ))}
        </ScrollView>
      </Glide>
    </ModalFrame>
  );
}

const styles = StyleSheet.create({
  menu: {
    position: 'absolute',
    paddingVertical: 4,
    borderRadius: radius.card,
    backgroundColor: color.card,
    boxShadow: '0 4px 18px #00000026',
  },
  entry: { height: ENTRY, paddingHorizontal: PADDING, justifyContent: 'center' },
  chosen: { ...text.tabName, color: color.blue },
  dark: { paddingVertical: 0, backgroundColor: color.ink },
  darkEntry: { paddingHorizontal: 4, alignItems: 'center' },
  underLine: { borderTopWidth: HAIRLINE, borderColor: '#FFFFFF33' },
  darkName: { ...text.body, color: color.card },
});
