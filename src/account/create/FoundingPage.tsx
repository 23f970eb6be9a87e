/*
 * Lays out a founding page: a large title with a building behind it, then the caller's cards, all
 * scrolling over a misty background. Whatever is passed as below sits outside the scroll area and
 * so stays in view.
 */
import Building2 from 'lucide-react-native/icons/building-2';
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Mist } from '../../common/controls/Mist';
import { Scroll } from '../../common/form/Scroll';

/**
 * hideBack isn't read here; it goes through to Page with the remaining props.
 */
interface Props extends Pick<ComponentProps<typeof Page>, 'hideBack'> {
  title: string;
  /** Stands still at the bottom. */
  below?: ReactNode;
  children: ReactNode;
}

/** The pages on the way to an org of one's own: cards under a large title. */
export const FoundingPage = ({ title, below, children, ...page }: Props) => (
  <Page {...page}>
    <Mist />
    <Scroll>
      <View style={styles.top}>
        <Building2 size={88} strokeWidth={1} color={color.discs.blue} style={styles.picture} />
        <Text style={text.loginTitle} role="heading">
          {title}
        </Text>
      </View>
      {children}
    </Scroll>
    {below}
  </Page>
);

/**
 * The picture is taken out of the layout and reaches 12 points below the head, so it never pushes
 * the title or the cards.
 */
const styles = StyleSheet.create({
  top: { paddingHorizontal: space.text, paddingBottom: 24 },
  picture: { position: 'absolute', right: 12, bottom: -12 },
});
