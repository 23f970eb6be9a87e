/*
 * Shows how much was deducted, then rows for the credited member, the face scan, the pictures kept
 * as proof and the time of the deduction. Each row appears only when the detail has its data.
 * Changes aren't made here: presses call the deduction object, which the page creates and passes
 * in. A read-only detail keeps its rows but loses the presses that would change the member or the
 * time.
 */
import { useNavigation } from '@react-navigation/native';
import SquarePen from 'lucide-react-native/icons/square-pen';
import { Image, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, HAIRLINE, icon, radius, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { useAppWindow } from '../../app/WindowParams';
import { preAttachment } from '../../common/attachments/preAttachment';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import { ListRow } from '../../common/controls/ListRow';
import { MaybeButton } from '../../common/controls/MaybeButton';
import { Rows } from '../../common/controls/Rows';
import { StudentAvatarView } from '../../common/controls/StudentAvatarView';
import { WithFigures } from '../../common/controls/WithFigures';
import type { SignDetail } from '../SignDetail';
import { canChangeCount, type LessonDeduction } from './useDeduction';

/**
 * Shared by the exported view and Deducted, which receives both values unchanged.
 */
interface Props {
  detail: SignDetail;
  deduction: LessonDeduction;
}

/** What was taken off the card, for whom it counts, and what proves it. */
export function StudentSignDetailConsumeView({ detail, deduction }: Props) {
  const navigation = useNavigation();
  const { sign = {}, simple_consume, face_scan_record, read_only } = detail;
  // Undefined without a scan, which hides the row; the same id is the parameter of the page that
  // the row opens.
  const face_scan_record_id = face_scan_record?.id;
  const { opsign_user: member } = sign;
  // A missing or empty uri becomes an empty array, which flatMap flattens away. So undefined and
  // 'a.jpg' give just 'a.jpg', and with both present the handwriting comes before the photo.
  const proofs = [sign.handwrite_image_uri, sign.photo_image_uri].flatMap((uri) => uri || []);

  return (
    <>
      <Deducted detail={detail} deduction={deduction} />
      <Rows bare>
        {member && (
          <ListRow
            title="课消业绩归属"
            right={
              <View style={styles.member}>
                <Avatar size={24} uri={member.avatar_uri} />
                <Text style={styles.memberName} numberOfLines={1}>
                  {getUserNameStr(member) || '默认机构校长'}
                </Text>
              </View>
            }
            onPress={read_only ? undefined : () => deduction.changeCredited(detail)}
          />
        )}
        {!!face_scan_record_id && (
          <ListRow
            title="刷脸记录"
            right={<StudentAvatarView style={styles.face} uri={face_scan_record?.photo_image} />}
            onPress={() => jumpPage(navigation, 'face_scan_record_detail', { face_scan_record_id })}
          />
        )}
        {proofs.length > 0 && <ListRow title="凭证" right={<Proofs uris={proofs} />} />}
        {simple_consume && (
          <ListRow
            title="扣课时间"
            value={
              !!simple_consume.consume_time &&
              formatTime(simple_consume.consume_time, 'YYYY-MM-DD HH:mm')
            }
            onPress={read_only ? undefined : () => deduction.changeTime(simple_consume)}
          />
        )}
      </Rows>
    </>
  );
}

/**
 * Kept as a constant because it is both the fallback text and what the style check compares with;
 * the two must be the same string for the larger style to apply.
 */
const NONE = LocalizedString('无');

/** Nothing is taken off for a trial, nor where the student isn't. */
function Deducted({ detail, deduction }: Props) {
  const { sign = {}, simple_consume, booking_consume, makeup_student } = detail;
  const consume = simple_consume ?? booking_consume;
  // A temp shift counts only through to_temp_shift, that is when the student was moved to another
  // lesson; a temp_shift_student without it still shows the amount.
  const isElsewhere = !!detail.trial_student || !!detail.temp_shift_student?.to_temp_shift;
  // The test depends on whether there is a deduction. With one, only a simple_consume whose
  // use_type is 'duration' hides the block; a booking_consume alone leaves use_type undefined and
  // so is shown. Without one, the block is hidden for a trial or a student moved elsewhere.
  if (consume ? simple_consume?.use_type === 'duration' : isElsewhere) return null;

  // Uses || and not ??, so an empty description also turns into NONE instead of leaving a blank
  // line.
  const amount = (consume ? consume.used_count_desc : sign.new_used_count_desc) || NONE;
  // A deduction can be opened at any time, a lesson's sign only when it has a card. Otherwise the
  // press is undefined and the arrow is left out, so the two agree.
  const opens = !!consume || sign.have_card;
  return (
    <View style={styles.deducted}>
      <MaybeButton
        style={styles.amount}
        onPress={opens ? () => deduction.openBreakdown(detail) : undefined}
      >
        <Text style={text.small}>扣课数</Text>
        <View style={styles.line}>
          <WithFigures style={amount === NONE ? styles.none : styles.unit} figure={text.figure}>
            {amount}
          </WithFigures>
          {opens && <Arrow />}
        </View>
      </MaybeButton>
      {canChangeCount(detail) && (
        <CustomButton
          style={styles.change}
          hitSlop={12}
          onPress={() => deduction.changeCount(detail)}
        >
          <SquarePen {...icon.note} size={16} color={color.blue} />
          <Text style={styles.changeText}>
            {LocalizedString(makeup_student ? '修改补课扣课数' : '修改扣课数')}
          </Text>
        </CustomButton>
      )}
    </View>
  );
}

/**
 * Each picture opens by itself, as a list of one, so the viewer isn't given the other proof.
 */
function Proofs({ uris }: { uris: string[] }) {
  // Read while rendering, since a hook can't be called from the press handler that needs the
  // value.
  const { vcIdentifier } = useAppWindow();
  return uris.map((url) => (
    <CustomButton
      key={url}
      accessibilityLabel="查看凭证"
      onPress={() => preAttachment(vcIdentifier, 'image', [{ url, type: 'image' }])}
    >
      <Image style={styles.proof} source={{ uri: url }} resizeMode="cover" />
    </CustomButton>
  ));
}

/**
 * The change button's automatic left margin keeps it at the right edge even when a long amount
 * wraps it onto a line of its own. It shares the height of 34 with the line of the amount, so the
 * two align at the bottom.
 */
const styles = StyleSheet.create({
  deducted: {
    paddingHorizontal: space.inside,
    paddingTop: 16,
    paddingBottom: 12,
    columnGap: 8,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-end',
  },
  amount: { flexGrow: 1, maxWidth: '100%', gap: 4 },
  line: { height: 34, flexDirection: 'row', alignItems: 'center' },
  unit: { ...text.small, color: color.ink },
  none: text.header,
  change: { height: 34, marginLeft: 'auto', gap: 4, flexDirection: 'row', alignItems: 'center' },
  changeText: { ...text.body, color: color.blue },
  member: { maxWidth: '55%', gap: 8, flexDirection: 'row', alignItems: 'center' },
  memberName: { ...text.body, flexShrink: 1, color: color.ink2 },
  face: { width: 40, height: 40, borderRadius: radius.picture },
  proof: {
    width: 56,
    height: 40,
    marginLeft: 4,
    borderRadius: radius.picture,
    borderWidth: HAIRLINE,
    borderColor: color.line,
  },
});
