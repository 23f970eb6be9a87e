/*
 * Draws the app's pill-shaped button: an optional icon, a title with an optional note under it,
 * and an optional figure. The kind picks the surface from one table and the ink from another,
 * while the size depends on the `InBar` context and on whether there is a note.
 */
import { type ComponentType, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { InBar } from './BottomBar';

export type ButtonKind = keyof typeof kinds;

interface Props {
  title: string;
  /** After the title, such as an amount. */
  figure?: string;
  /** What it is good for, under the title. */
  note?: string;
  /** Blue unless told otherwise: one such button a screen. */
  kind?: ButtonKind;
  icon?: ComponentType<typeof icon.small>;
  disabled?: boolean;
  testID?: string;
  onPress: () => void;
}

/**
 * What isn't named here, `disabled`, `testID` and `onPress`, goes on to `CustomButton` as `press`.
 */
export function Button({ title, figure, note, kind = 'primary', icon: Icon, ...press }: Props) {
  // The bar wins over the note: inside one the height stays 44 even with a note, where elsewhere a
  // note raises it from 48 to 52.
  const inBar = use(InBar);
  const { color: ink } = inks[kind];
  return (
    <CustomButton
      style={[styles.button, kinds[kind], inBar ? styles.inBar : !!note && styles.noted]}
      {...press}
      accessible
    >
      {Icon && <Icon {...icon.small} color={ink} />}
      <View style={styles.texts}>
        <Text style={[inBar ? text.tabName : text.name, inks[kind]]} numberOfLines={1}>
          {LocalizedString(title)}
        </Text>
        {!!note && (
          <Text style={[text.tabBar, inks[kind]]} numberOfLines={1}>
            {LocalizedString(note)}
          </Text>
        )}
      </View>
      {!!figure && <Text style={[text.dayFigure, inks[kind]]}>{figure}</Text>}
    </CustomButton>
  );
}

/**
 * Shared by `secondary` and `delete`, which differ only in their ink.
 */
const outlined = { backgroundColor: color.card, borderWidth: 1, borderColor: color.edge };

const kinds = StyleSheet.create({
  primary: { backgroundColor: color.blue },
  secondary: outlined,
  quiet: { backgroundColor: color.bg },
  delete: outlined,
  wechat: { backgroundColor: color.wechat },
});
/**
 * Has the same keys as `kinds`, so a new kind needs an entry in both. It is kept apart because the
 * icon takes the bare color, while the texts take the whole style.
 */
const inks = {
  primary: { color: color.card },
  secondary: { color: color.ink },
  quiet: { color: color.ink },
  delete: { color: color.red },
  wechat: { color: color.card },
};
const styles = StyleSheet.create({
  button: {
    height: 48,
    paddingHorizontal: 12, // six letters have room in half a card of a narrow phone
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
  },
  inBar: { flex: 1, height: 44, paddingHorizontal: 4 },
  noted: { height: 52, paddingHorizontal: 8, borderRadius: 26 },
  texts: { flexShrink: 1, alignItems: 'center' },
});
