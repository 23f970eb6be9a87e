/*
 * Draws a bar at the foot of a page: small icon actions at the left, then the children sharing the
 * remaining width, then an optional note. The children are wrapped in a context set to true, which
 * `Button` reads to take its smaller form, so they need no prop for it. The bar pads itself by the
 * safe area's bottom inset, and the shadow is placed by the same sum of heights.
 */
import type { LucideIcon } from 'lucide-react-native';
import { createContext, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { CommonBottomShadow } from './CommonBottomShadow';

/** Buttons in a bar are a little smaller, and share its width. */
export const InBar = createContext(false);

interface Action {
  icon: LucideIcon;
  /**
   * Also the key among the actions, so each needs a different one.
   */
  title: string;
  onPress: () => void;
}
interface Props {
  /** Small ones at the left, drawn as icons. */
  actions?: Action[];
  /** One or two buttons. */
  children?: ReactNode;
  /** One line under them. */
  note?: ReactNode;
}

/** What can be done on the screen, under its content. */
export function BottomBar({ actions = [], children, note }: Props) {
  const { bottom } = useSafeAreaInsets();
  // The shadow is placed by number, not by layout: with a note and an inset of 34 it gets 68 + 32
  // + 34 - 1 = 133, one less than the bar's height.
  return (
    <View style={styles.place}>
      <CommonBottomShadow bottom={HEIGHT + (note ? NOTE : 0) + bottom - 1} />
      <View style={[styles.bar, { paddingBottom: bottom }]}>
        <View style={[layout.column, styles.content]}>
          {actions.map(({ icon: Icon, title, onPress }) => (
            <CustomButton key={title} style={styles.action} onPress={onPress}>
              <Icon {...icon.row} />
              <Text style={styles.title} numberOfLines={1}>
                {LocalizedString(title)}
              </Text>
            </CustomButton>
          ))}
          <View style={styles.buttons}>
            <InBar value={true}>{children}</InBar>
          </View>
        </View>
        {note && <View style={styles.note}>{note}</View>}
      </View>
    </View>
  );
}

/**
 * These two feed the styles as well as the shadow's offset, so change them here and not in the
 * styles. 68 is 12 of padding, a button of 44 and 12 left below it.
 */
const HEIGHT = 68;
const NOTE = 32;

const styles = StyleSheet.create({
  place: { marginTop: 'auto' }, // also while nothing stands above
  bar: { backgroundColor: color.card },
  content: {
    height: HEIGHT,
    paddingTop: 12,
    paddingHorizontal: space.inside,
    gap: 8,
    flexDirection: 'row',
  },
  note: { height: NOTE, alignItems: 'center' },
  action: { width: 44, height: 44, gap: 3, alignItems: 'center', justifyContent: 'center' },
  title: { ...text.tabBar, color: color.ink },
  buttons: { flex: 1, gap: 8, flexDirection: 'row' },
});
