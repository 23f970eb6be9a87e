import { useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import { createContext, type ReactNode, useCallback, useLayoutEffect, useState } from 'react';
import { BackHandler, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { arrowFollows, isTooSoon } from './front';
import { HeaderRow } from './HeaderRow';
import { IconButton } from './IconButton';
import { LocalizedString } from './LocalizationUtils';
import { color, icon, TABLET, text } from './look';
import { useLeave } from './navigation';
import { tables } from './pageTable';
import { Text } from './Text';
import { useStable } from './useStable';
import { useAppWindow } from './WindowParams';
import { widthOf } from './widthOf';

interface Props {
  /** Left out, the header shows the title of the page table. */
  title?: string;
  /** In place of a title: a name that somebody gave. */
  name?: string;
  /** In place of the title, and in the middle as titles are. */
  middle?: ReactNode;
  /** A `SearchButton` in place of the title. It fills the header or, on a tablet, stands above the column. */
  search?: ReactNode;
  /** In place of the way back. */
  left?: ReactNode;
  right?: ReactNode;
  /** No way back: neither the arrow nor the back button leaves the page. */
  hideBack?: boolean;
  /** Instead of going back at once, for a page that asks first. */
  onBack?: () => void;
  /** The way back drops what was typed, without a question. */
  dropsTyped?: boolean;
  /** The colour of the header, the page's own by default. */
  ground?: string;
  /** For a page that draws its own top. */
  hideHeader?: boolean;
  children?: ReactNode;
}

/** A way back that asks first, if it is to, before what was typed is dropped. */
type LeaveTyped = (asks: boolean) => void;
/** For what is typed on a page: gives it that way back. */
export const WayBack = createContext<((leave: LeaveTyped) => void) | undefined>(undefined);

/** The frame of every screen: header, way back, back button. */
export function Page({
  title,
  name,
  middle,
  search,
  left,
  right,
  hideBack,
  onBack,
  dropsTyped,
  ground,
  hideHeader,
  children,
}: Props) {
  const route = useRoute();
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  const { isTab } = useAppWindow();
  const { width } = useWindowDimensions();
  const wide = width >= TABLET;
  const leave = useLeave();
  const [leaveTyped, setLeaveTyped] = useState<LeaveTyped>();
  const wayBack = useCallback((leave: LeaveTyped) => setLeaveTyped(() => leave), []);
  const goBack = useStable(onBack ?? (leaveTyped ? () => leaveTyped(!dropsTyped) : leave));
  const table = isTab ? tables.tabPages : tables.pages;
  const header = name || LocalizedString(title ?? table[route.name]?.title);

  /** Beside two buttons it has no room on one line. */
  const isLong = widthOf(header) * 18 > width - 140;

  useFocusEffect(
    useCallback(() => {
      if (isTab) return; // the shell's own handling applies
      const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
        if (!hideBack && !isTooSoon()) goBack();
        return true;
      });
      return () => subscription.remove();
    }, [goBack, hideBack, isTab]),
  );
  useSwipe(!hideBack && !onBack && (!leaveTyped || !!dropsTyped));

  function pressArrow() {
    if (navigation.canGoBack()) arrowFollows();
    goBack();
  }
  const back = !isTab && !hideBack && (
    <IconButton icon={ChevronLeft} look={icon.back} label="返回" onPress={pressArrow} />
  );

  return (
    <View style={styles.page}>
      {!hideHeader && (
        <View style={{ paddingTop: top, backgroundColor: ground }}>
          <HeaderRow left={left || back} right={right} centred={!search || wide}>
            {search && (
              <View style={wide ? styles.overColumn : styles.search}>
                <View style={styles.column}>{search}</View>
              </View>
            )}
            {middle && <View style={styles.middle}>{middle}</View>}
            {!search && !middle && !!header && (
              <Text
                style={[text.header, styles.title, isLong && styles.long]}
                numberOfLines={isLong ? 2 : 1}
                role="heading"
              >
                {header}
              </Text>
            )}
          </HeaderRow>
        </View>
      )}
      <WayBack value={wayBack}>{children}</WayBack>
    </View>
  );
}

/** A swipe leaves a page at once, so one that asks first does without. */
function useSwipe(gestureEnabled: boolean) {
  const navigation = useNavigation();
  useLayoutEffect(() => {
    if (Platform.OS !== 'ios' || gestureEnabled) return;
    navigation.setOptions({ gestureEnabled });
    return () => navigation.setOptions({ gestureEnabled: true });
  }, [navigation, gestureEnabled]);
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bg },
  title: { flexShrink: 1, marginHorizontal: 4 },
  long: { ...text.tabName, textAlign: 'center' }, // two lines fill the header
  middle: { flexShrink: 1 },
  search: { flex: 1 },
  overColumn: { position: 'absolute', left: 90, right: 90 },
  column: { width: '100%', maxWidth: 640, alignSelf: 'center' },
});
