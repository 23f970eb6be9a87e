import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton, type CustomButtonProps } from '../../app/CustomButton';
import { color, HAIRLINE, space } from '../../app/look';

interface Props extends Pick<CustomButtonProps, 'onPress' | 'disabled' | 'role' | 'aria-selected'> {
  /** Before the text: an icon, an avatar. */
  left?: ReactNode;
  /** With two lines of text. */
  tall?: boolean;
  children: ReactNode;
}

/** The frame of every row in `Rows`. The hairline under it begins where its text begins. */
export function Row({ left, tall, children, ...press }: Props) {
  const style = [styles.row, tall && styles.tall];
  const content = (
    <>
      {left}
      <View style={styles.content}>
        {children}
        <View style={styles.hairline} />
      </View>
    </>
  );
  return press.onPress ? (
    <CustomButton style={style} {...press}>
      {content}
    </CustomButton>
  ) : (
    <View style={style}>{content}</View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    paddingHorizontal: space.inside,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  tall: { minHeight: 72 },
  content: { flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 4 },
  hairline: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: -HAIRLINE,
    height: HAIRLINE,
    backgroundColor: color.line,
  },
});
