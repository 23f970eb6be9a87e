import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import type { OriginLesson } from '../LessonApi/adding';

interface Props extends Closable<OriginLesson> {
  rows: OriginLesson[];
}

/** Asks which lesson a student leaves for once. Signed ones are grey, and can be picked all the same. */
export const SelectStudentOriginLessonModal = ({ rows, close }: Props) => (
  <CommonBottomSheet
    title="选择从哪节课调出"
    subTitle="7天前的课节不显示在这里，请在原课节中办理调课"
    dataSource={rows}
    renderItem={(row) => (
      <OptionRow chosen={false} onPress={() => close(row)}>
        <Text style={row.signed ? styles.signed : text.row}>{row.desc}</Text>
      </OptionRow>
    )}
  />
);

const styles = StyleSheet.create({ signed: { ...text.row, color: color.mute } });
