/*
 * Lays out a page with a large heading, an optional element at its right, and scrolling content
 * below. The title is drawn here and not handed to `Page`, which gets only the remaining props.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../app/look';
import { Page } from '../app/Page';
import { Text } from '../app/Text';
import { Mist } from '../common/controls/Mist';
import { Scroll } from '../common/form/Scroll';

/**
 * Picked from `Page`, so that these props reach it unchanged and keep its types.
 */
interface Props extends Pick<ComponentProps<typeof Page>, 'left' | 'right' | 'onBack'> {
  title: string;
  /** Beside the title. */
  beside?: ReactNode;
  children: ReactNode;
}

/** The white pages on the way into the app. */
export const EntryPage = ({ title, beside, children, ...page }: Props) => (
  <Page {...page}>
    <Mist ground={color.card} />
    <Scroll>
      <View style={styles.content}>
        <View style={styles.top}>
          <Text style={text.loginTitle} role="heading">
            {title}
          </Text>
          {beside}
        </View>
        {children}
      </View>
    </Scroll>
  </Page>
);

/**
 * `minHeight` keeps the heading's row from shrinking when nothing stands beside the title.
 */
const styles = StyleSheet.create({
  content: { paddingTop: 4, paddingHorizontal: space.inside },
  top: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
