/*
 * Draws one tab of sample sections at a time, inside a page with the header button, tabs, floating
 * button and bottom bar around it. The chosen tab picks a group from `tabs`, whose entries are
 * pairs of title and component, dealt into one or two columns by window width. The `ScrollView` is
 * keyed by tab, so a change of tab mounts it afresh: scrolling starts at the top and the sections
 * lose their state.
 */
import Plus from 'lucide-react-native/icons/plus';
import Send from 'lucide-react-native/icons/send';
import UserRoundPlus from 'lucide-react-native/icons/user-round-plus';
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { color, space, TABLET, text } from '../app/look';
import { toast } from '../app/NativeUtils/feedback';
import { Page } from '../app/Page';
import { Text } from '../app/Text';
import { BottomBar } from '../common/controls/BottomBar';
import { Button } from '../common/controls/Button';
import { FloatingButton } from '../common/controls/FloatingButton';
import { HeaderButton } from '../common/controls/HeaderButton';
import { Tabs } from '../common/controls/Tabs';
import { tabs } from './sections';

/**
 * Returns a handler, so the toast waits for the press and does not run while drawing. The
 * parameter `text` hides the imported `text` styles here.
 */
const say = (text: string) => () => toast(text);

const TABS = Object.keys(tabs).map((name) => ({ id: name, name }));

/** Every shared control in its states, to look at while working on them: `/kit?tab=Forms`. */
export default function Kit(given: { tab?: string }) {
  // `given.tab` sets only the first tab; a later change of the prop does not move it. The value
  // has to be a key of `tabs`.
  const [tab, setTab] = useState(given.tab ?? 'Controls');
  const wide = useWindowDimensions().width >= TABLET;
  const sections = Object.entries(tabs[tab]);
  // A section goes to column `place % columns.length`. With five sections on a wide window, places
  // 0, 2 and 4 go left and 1 and 3 go right; with one column the remainder is 0 for all.
  const columns = wide ? [0, 1] : [0];
  return (
    <Page right={<HeaderButton title="提交" onPress={say('提交')} />}>
      <Tabs tabs={TABS} chosen={tab} onChange={setTab} />
      <View style={styles.body}>
        <ScrollView key={tab} contentContainerStyle={[styles.sections, wide && styles.wide]}>
          {columns.map((column) => (
            <View key={column} style={wide && styles.column}>
              {sections
                .filter((_, place) => place % columns.length === column)
                .map(([title, Section]) => (
                  <View key={title}>
                    <Text style={styles.title}>{title}</Text>
                    <Section />
                  </View>
                ))}
            </View>
          ))}
        </ScrollView>
        <FloatingButton icon={Plus} title="新增报名" onPress={say('新增报名')} />
      </View>
      <BottomBar
        actions={[
          { icon: UserRoundPlus, title: '加学员', onPress: say('加学员') },
          { icon: Send, title: '发通知', onPress: say('发通知') },
        ]}
      >
        <Button kind="secondary" title="+课堂互动" onPress={say('课堂互动')} />
        <Button title="批量签到" onPress={say('批量签到')} />
      </BottomBar>
    </Page>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  sections: { paddingBottom: space.floating },
  wide: { flexDirection: 'row', paddingHorizontal: 16 },
  column: { flex: 1 },
  title: {
    ...text.tag,
    color: color.ink2,
    paddingHorizontal: 20,
    paddingTop: 14,
    paddingBottom: 8,
  },
});
