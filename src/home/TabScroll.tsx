import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { layout } from '../app/look';
import { UNDER_TAB_BAR } from '../common/CommonUtils/isLiquidClass';
import { CommonBottomShadow } from '../common/controls/CommonBottomShadow';

interface Props {
  /** On a tablet as wide as the screen. */
  wide?: boolean;
  /** Free space under the last card. */
  end?: number;
  children: ReactNode;
}

/** The body of a home tab, which ends at the shell's tab bar. */
export const TabScroll = ({ wide, end = 0, children }: Props) => (
  <>
    <ScrollView
      contentContainerStyle={[
        !wide && layout.column,
        styles.content,
        { paddingBottom: end + UNDER_TAB_BAR },
      ]}
    >
      {children}
    </ScrollView>
    <CommonBottomShadow bottom={-1} />
  </>
);

const styles = StyleSheet.create({ content: { paddingTop: 8 } });
