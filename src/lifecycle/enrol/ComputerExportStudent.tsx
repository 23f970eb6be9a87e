/*
 * A page of plain advice: adding many students at once is easier in a browser on a computer. It
 * prints the fixed lines, then the address from the settings, which a long press copies. Where the
 * settings hold no address, a line sends the user to the school for it instead.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { copyText } from '../../app/NativeUtils/files';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import { Scroll } from '../../common/form/Scroll';
import { settings } from '../../settings';

/**
 * Titles serve as React keys, too, so no two may be alike. A line break within the words shows as
 * one on the page.
 */
const LINES = [
  {
    title: '电脑端可以更方便',
    says: '添加，编辑，批量删除学员\n通过EXCEL批量导入学员',
  },
  { title: '方法是', says: '在电脑或者IPAD上用浏览器打开Tovrel官网' },
];

/**
 * Reached just from the address itself, which isn't drawn unless the settings have one.
 */
function copy() {
  copyText(settings.site, '复制网址成功');
}

/** Tells where many students can be entered at once. */
export default function ComputerExportStudent() {
  return (
    <Page>
      <Scroll>
        <Card>
          <View style={styles.texts}>
            {LINES.map(({ title, says }) => (
              <View key={title} style={styles.part}>
                <Text style={text.name}>{LocalizedString(title)}</Text>
                <Text style={styles.says}>{LocalizedString(says)}</Text>
              </View>
            ))}
            {settings.site ? (
              <Pressable hitSlop={12} onLongPress={copy}>
                <Text style={styles.site}>{settings.site}</Text>
              </Pressable>
            ) : (
              <Text style={styles.says}>网址请向机构咨询</Text>
            )}
          </View>
        </Card>
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  texts: { gap: 24, paddingVertical: 16, alignItems: 'center' },
  part: { gap: 8, alignItems: 'center' },
  says: { ...text.body, lineHeight: 24, textAlign: 'center' },
  site: { ...text.name, color: color.blue },
});
