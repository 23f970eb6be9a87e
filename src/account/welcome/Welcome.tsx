/*
 * Shows the slides and, until the user has agreed, the question over them. Two keys in the local
 * cache remember how far the user got: init_sdks is written on agreement, welcome_load on going to
 * the login. `shown` ties the carousel to the dots: the carousel reports the slide it has come to,
 * and the dot of that slide turns blue.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color, layout, space } from '../../app/look';
import { exitAppProcess, initSDKs } from '../../app/NativeUtils/device';
import { getLocalCache, setLocalCache } from '../../app/NativeUtils/store';
import { replacePage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Button } from '../../common/controls/Button';
import { Carousel } from './Carousel';
import { Consent } from './Consent';
import { slides } from './slides';

/** What a fresh installation begins with. The shell's services wait here for the user's consent. */
export default function Welcome({ launchOptions = {} }: { launchOptions?: object }) {
  const navigation = useNavigation();
  const { top, bottom } = useSafeAreaInsets();
  const [shown, setShown] = useState(0);
  // Read once, when the page mounts. Whoever agreed earlier but didn't go on finds the question
  // gone and the button enabled.
  const [isAgreed, setIsAgreed] = useState(() => !!getLocalCache('init_sdks'));

  function agree() {
    setLocalCache('init_sdks', 'agree');
    // The launch options were held back as a prop until now. Without any, the default {} goes to
    // the shell.
    initSDKs(launchOptions);
    setIsAgreed(true);
  }
  function enter() {
    replacePage(navigation, 'login');
    // Written on entering and not on agreeing, so a user who agrees and then quits sees the slides
    // again at the next start.
    setLocalCache('welcome_load', 'loaded');
  }

  // Until isAgreed is true, the content is hidden from screen readers and its button is disabled,
  // besides being covered. Refusing doesn't change isAgreed, so the question stays if the app is
  // still there.
  return (
    <Page hideHeader hideBack>
      <View
        style={[styles.content, { paddingTop: top, paddingBottom: bottom || 20 }]}
        aria-hidden={!isAgreed}
      >
        <Carousel slides={slides} shown={shown} onShow={setShown} />
        <View style={styles.dots}>
          {slides.map(({ key }, index) => (
            <View key={key} style={[styles.dot, index === shown && styles.here]} />
          ))}
        </View>
        <View style={[layout.column, styles.button]}>
          <Button title="进入Tovrel" disabled={!isAgreed} onPress={enter} />
        </View>
      </View>
      {!isAgreed && <Consent onRefuse={exitAppProcess} onAgree={agree} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, backgroundColor: color.card },
  dots: {
    height: 56,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 14, height: 3, borderRadius: 1.5, backgroundColor: color.arrow },
  here: { backgroundColor: color.blue },
  button: { paddingHorizontal: space.inside },
});
