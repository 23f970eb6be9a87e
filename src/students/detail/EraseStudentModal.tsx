/*
 * Shows how many records would go with a student and asks whether to go on. Nothing is erased
 * here: the sheet closes with true or with no answer, and acting on that is up to whoever opened
 * it. All props but `close` are taken as the counts, and one that is null or absent reads as 0.
 */
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Button } from '../../common/controls/Button';
import { SideBySide } from '../../common/controls/SideBySide';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import type { ErasedCounts } from '../StudentApi/record';

/** Tells what goes with a student. Answers with true to erase it all. */
export const EraseStudentModal = ({ close, ...counts }: ErasedCounts & Closable<true>) => (
  <CommonBottomSheet title="即将抹除学员">
    <View style={styles.content}>
      <Text style={text.name}>将抹除此学员所有数据包括：</Text>
      <Text style={styles.line}>
        · <Text style={styles.count}>{counts.sign_count ?? 0}</Text>条签到、
        <Text style={styles.count}>{counts.ask_for_leave_count ?? 0}</Text>条请假记录、
        <Text style={styles.count}>{counts.absent_count ?? 0}</Text>条旷课记录、
        <Text style={styles.count}>{counts.student_order_count ?? 0}</Text>条报名记录
      </Text>
      <Text style={styles.line}>· 分班、转班记录</Text>
      <Text style={styles.line}>· 点评、作品上传记录等数据</Text>
      <View style={styles.buttons}>
        <SideBySide>
          <Button kind="secondary" title="取消" onPress={() => close()} />
          <Button kind="delete" title="确认抹除" onPress={() => close(true)} />
        </SideBySide>
      </View>
    </View>
  </CommonBottomSheet>
);

/**
 * `lineHeight` has to follow the spread of `text.body` to win over a value set there; the same
 * goes for the color in `count`.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: space.inside },
  line: { ...text.body, lineHeight: 26 },
  count: { ...text.bodyName, color: color.absent },
  buttons: { paddingTop: 20 },
});
