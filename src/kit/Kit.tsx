import Plus from 'lucide-react-native/icons/plus';
import Send from 'lucide-react-native/icons/send';
import UserRoundPlus from 'lucide-react-native/icons/user-round-plus';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { color, space, TABLET, text } from '../app/look';
import { toast } from '../app/NativeUtils/feedback';
import { Page } from '../app/Page';
import { Text } from '../app/Text';
import { BottomBar } from '../common/controls/BottomBar';
import { Button } from '../common/controls/Button';
import { FloatingButton } from '../common/controls/FloatingButton';
import { HeaderButton } from '../common/controls/HeaderButton';
import { columns } from './sections';

const say = (text: string) => () => toast(text);

/** Every shared control in its states, to look at while working on them. */
export default function Kit() {
  const wide = useWindowDimensions().width >= TABLET;
  return (
    <Page right={<HeaderButton title="提交" onPress={say('提交')} />}>
      <View style={styles.body}>
        <ScrollView contentContainerStyle={[styles.sections, wide && styles.wide]}>
          {columns.map((sections) => (
            <View key={Object.keys(sections)[0]} style={wide && styles.column}>
              {Object.entries(sections).map(([title, Section]) => (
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
