/*
 * Shows the WeChat official account linked to the org, how many current students aren't bound to
 * it, and a row that opens help on putting the parents' pages into its menu. It keeps no state:
 * everything comes from info, and a part without data is left out or can't be pressed.
 */
import { useNavigation } from '@react-navigation/native';
import { Image, StyleSheet, View } from 'react-native';
import { color, radius, space, text } from '../../app/look';
import { openWebPage } from '../../app/NativeUtils/windows';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { ListRow } from '../../common/controls/ListRow';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import type { MiniStudentInfo } from './MiniStudentApi';

/** What the org's notices come from, and whom they don't reach yet. */
export function OfficialAccount({ info }: { info: MiniStudentInfo }) {
  const navigation = useNavigation();
  // Each of these may be missing. Without an account its row is gone, and without a help address
  // the last row stays but has no onPress.
  const {
    wechat_service: account,
    no_bind_wechat_students_count: unbound,
    set_wx_platform_menu_html: help,
  } = info;
  // The !! before unbound matters: a count of 0 would otherwise be rendered as a bare number
  // outside a Text, which React Native refuses. So 0 hides the row, and 3 shows it with a 3.
  return (
    <Rows>
      <View style={styles.top}>
        <Text style={text.name}>公众号通知</Text>
      </View>
      {account && (
        <Row>
          <Text style={styles.label}>关联公众号</Text>
          {!!account.head_img && <Image style={styles.head} source={{ uri: account.head_img }} />}
          <Text style={styles.name} numberOfLines={1}>
            {account.nick_name}
          </Text>
        </Row>
      )}
      {!!unbound && (
        <ListRow
          title="未绑定的在读学员"
          value={<Text style={styles.unbound}>{unbound}</Text>}
          onPress={() => jumpPage(navigation, 'student_bind_wechat_detail')}
        />
      )}
      <ListRow
        title="将家长端配置到公众号菜单"
        onPress={help ? () => openWebPage(help) : undefined}
      />
    </Rows>
  );
}

/**
 * The label's automatic right margin pushes picture and name to the far edge, and flexShrink lets
 * a long name be cut instead of running out of the row.
 */
const styles = StyleSheet.create({
  top: { paddingTop: 16, paddingBottom: 4, paddingHorizontal: space.inside },
  label: { ...text.row, marginRight: 'auto' },
  head: { width: 22, height: 22, marginLeft: 8, marginRight: 4, borderRadius: radius.picture },
  name: { ...text.row, flexShrink: 1 },
  unbound: { ...text.dayFigure, color: color.amber },
});
