import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CustomButtonProps } from '../../app/CustomButton';
import { layout, space } from '../../app/look';
import { MaybeButton } from './MaybeButton';

type Press = 'onPress' | 'disabled' | 'role' | 'aria-selected' | 'testID' | 'accessibilityLabel';

interface Props extends Pick<CustomButtonProps, Press> {
  /** Before the text: an icon, an avatar. */
  left?: ReactNode;
  /** 56 unless told otherwise; 72 holds two lines of text. */
  height?: keyof typeof heights;
  children: ReactNode;
}

/** The frame of every row in `Rows`. The hairline under it begins where its text begins. */
export const Row = ({ left, height = 56, children, ...press }: Props) => (
  <MaybeButton style={[styles.row, heights[height]]} {...press}>
    {left}
    <View style={styles.content}>
      {children}
      <View style={layout.underRow} />
    </View>
  </MaybeButton>
);

const heights = StyleSheet.create({
  56: { minHeight: 56 },
  64: { minHeight: 64 },
  72: { minHeight: 72 },
  80: { minHeight: 80 },
});
const styles = StyleSheet.create({
  row: {
    paddingHorizontal: space.inside,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  content: { flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 4 },
});
