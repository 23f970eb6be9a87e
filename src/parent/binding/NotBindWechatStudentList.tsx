/*
 * Loads the students without a WeChat binding through `useWholeList` and hands the result to
 * `PagedList`, which draws each one with `UnboundRow`. The banner on top is built from the same
 * loaded data, so it appears only once there is a reply. Pressing a student opens their detail
 * page.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../../app/look';
import { openWebPage } from '../../app/NativeUtils/windows';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import {
  type NoBindWechatStudent,
  studentsAnalysisNoBindWechat,
} from '../../students/StudentApi/binding';

/** Students whose parents get no messages in WeChat, and why. */
export default function NotBindWechatStudentList() {
  const navigation = useNavigation();
  const students = useWholeList({
    load: studentsAnalysisNoBindWechat,
    rows: ({ list = [] }) => list,
    // An entry without a student gets an empty id here, and `open` goes nowhere for it.
    id: ({ student }: NoBindWechatStudent) => student?.id ?? '',
    open: ({ student }) =>
      student?.id && jumpPage(navigation, 'student_detail', { student_id: student.id }),
  });
  // `first` supplies the help link and the total, but the number of unbound students is the length
  // of the first group's list. That count holds only while the list is loaded whole and kept in
  // one group.
  const { first, groups } = students;
  // Without a help address the banner stays plain text: the link role, the press handler and the
  // blue words all depend on it.
  const help = first?.help_url;
  return (
    <Page>
      <PagedList
        {...students}
        row={UnboundRow}
        empty="暂无数据"
        top={
          first && (
            <View style={styles.top}>
              <Text
                style={text.body}
                {...(!!help && { role: 'link', onPress: () => openWebPage(help) })}
              >
                学生/家长关注公众号并绑定自己手机后，即可通过微信接收机构的通知消息了。
                {!!help && <Text style={styles.link}>{'查看使用帮助>'}</Text>}
              </Text>
              <Text style={text.small}>
                共{first.student_count ?? 0}名学员中{groups[0]?.list.length ?? 0}人未绑定
              </Text>
            </View>
          )
        }
      />
    </Page>
  );
}

const UnboundRow = ({ item: { student, reason } }: { item: NoBindWechatStudent }) => (
  <View style={styles.row}>
    <Avatar size={30} uri={student?.avatar_uri} />
    <Text style={styles.name} numberOfLines={1}>
      {student?.name}
    </Text>
    {!!reason && <Text style={text.small}>{`\u26A0\uFE0F${reason}`}</Text>}
  </View>
);

const styles = StyleSheet.create({
  top: { gap: 12, paddingHorizontal: space.text, paddingVertical: 12 },
  link: { color: color.blue },
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  name: { ...text.name, flex: 1 },
});
