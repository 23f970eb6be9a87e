/*
 * Draws the content of one item: student, text, attachments, author with time, labels, and praises
 * with comments below. It holds no state of its own; changes from `MomentComments` pass through
 * `onChange` to whoever owns the item. The flags fit it to its surroundings, since a student's own
 * record needs no name and some places allow no comments. Margins depend on what is drawn above,
 * so that no gap opens at the top of a card.
 */
import { useNavigation } from '@react-navigation/native';
import Presentation from 'lucide-react-native/icons/presentation';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { useAppWindow } from '../../app/WindowParams';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { preAttachmentWithEdit } from '../../common/attachments/preAttachment';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Fact } from '../Fact';
import { MOMENT_NAMES, type MomentChange, type MomentItem } from '../MomentItem';
import { MomentComments } from './MomentComments';

interface Props {
  item: MomentItem;
  /** It stands within the student's own record: the name is known. */
  is_grow_record?: boolean;
  /** Nobody praises or comments here, and the student's name leads nowhere by itself. */
  hide_comment?: boolean;
  /** Pictures of reviews and works can be turned in the preview. */
  is_mount_picture?: boolean;
  /** Puts new praises or comments into the item. */
  onChange?: (change: MomentChange) => void;
}

/** A review, a work or a follow-up record, as it stands on a card. */
export function TeacherReviewAndStudentWorksCell({
  item,
  is_grow_record,
  hide_comment,
  is_mount_picture,
  onChange = () => {},
}: Props) {
  const { id, type, student, content, attachments, user, format_class_name } = item;
  const navigation = useNavigation();
  // Names the window to the preview that opens from here.
  const { vcIdentifier } = useAppWindow();
  /** Nothing stands above the attachments, nor above who wrote it. */
  const isFirst = is_grow_record && !content;
  // Follow-up records are left out: their pictures get no click handler from here, even where the
  // flag is set.
  const isTurned = is_mount_picture && type !== 'student_activity';

  // The name can be tapped without the permission too; the user is then told why nothing opens.
  const openStudent = () =>
    item.view_student_detail
      ? jumpPage(navigation, 'student_detail', { student_id: student.id })
      : toast('暂无权限查看该学员');

  // Made once because it stands either bare or inside a button, depending on `hide_comment`.
  const name = <Text style={styles.student}>@{student.name}</Text>;
  // In a student's record, an item without text has its attachments at the very top and gets no
  // margin there. If it has no attachments either, the author's line is the top and loses its
  // margin too; with text, both keep their 12. A missing author leaves the time alone, without the
  // dot. The preview gets the item's id and type, the pair by which `MomentList` finds a row when
  // a picture was turned.
  return (
    <View>
      {!is_grow_record &&
        (hide_comment ? (
          name
        ) : (
          <CustomButton style={styles.opensStudent} hitSlop={8} onPress={openStudent}>
            {name}
          </CustomButton>
        ))}
      {!!content && (
        <Text style={styles.content} selectable>
          {content}
        </Text>
      )}
      <AttachmentsView
        style={!isFirst && styles.below}
        attachments={attachments}
        playAudioKey={`${type}:${id}`}
        didClick={
          isTurned
            ? (kind, previewed, place) =>
                preAttachmentWithEdit(vcIdentifier, kind, previewed, place, id, type)
            : undefined
        }
      />
      <Text style={[styles.by, !(isFirst && !attachments?.length) && styles.below]}>
        {[user?.name, formatTime(item.create_time, 'YYYY年MM月DD日 HH:mm:ss')]
          .filter(Boolean)
          .join(' · ')}
      </Text>
      <View style={styles.facts}>
        {!!format_class_name && <Fact icon={Presentation} name={format_class_name} />}
        {!!MOMENT_NAMES[type] && <Fact name={LocalizedString(MOMENT_NAMES[type])} />}
      </View>
      {!hide_comment && <MomentComments item={item} onChange={onChange} />}
    </View>
  );
}

const styles = StyleSheet.create({
  opensStudent: { alignSelf: 'flex-start' },
  student: { ...text.name, color: color.blue },
  content: { ...text.row, lineHeight: 26 },
  below: { marginTop: 12 },
  by: { ...text.caption, color: color.ink2 },
  facts: { marginTop: 8, gap: 8, flexDirection: 'row', flexWrap: 'wrap' },
});
