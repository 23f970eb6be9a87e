/*
 * Asks for confirmation in a bottom sheet and answers through `close`: `true` for deleting,
 * nothing for cancelling. It sends no request itself; whoever opened it deletes the course only on
 * a truthy answer, so any new way of closing it must keep to that.
 */
import { StyleSheet, View } from 'react-native';
import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Button } from '../../common/controls/Button';
import { SideBySide } from '../../common/controls/SideBySide';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';

interface Props extends Closable<true> {
  /**
   * Left out or 0, there is no warning line. With 2, the text says that the course has 2 classes.
   */
  class_count?: number;
}

/** Asks before a course is deleted, and tells how many classes it leaves without one. */
export const DeleteCourseModal = ({ class_count = 0, close }: Props) => (
  <CommonBottomSheet
    title="确认删除当前课程"
    subTitle={LocalizedString('删除后,相关班级的课程将置为空')}
  >
    <View style={styles.content}>
      {class_count > 0 && (
        <Text style={styles.warning}>
          {LANGUAGE_IS_EN
            ? `The current course is associated with ${class_count} classes`
            : `当前课程有${class_count}个班级`}
        </Text>
      )}
      <SideBySide>
        <Button kind="secondary" title="取消" onPress={() => close()} />
        <Button kind="delete" title="确认删除" onPress={() => close(true)} />
      </SideBySide>
    </View>
  </CommonBottomSheet>
);

const styles = StyleSheet.create({
  content: { paddingHorizontal: space.inside, paddingTop: 4, gap: 16 },
  warning: { ...text.body, color: color.leave },
});
