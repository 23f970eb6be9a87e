/*
 * Shows start, length and end of a lesson in one row and lets each be picked, or start and end
 * together from the common times. It keeps no times itself: every pick becomes a function from old
 * times to new ones, built on withStart, withLength or withEnd, which work out the third value.
 * The parent applies that function and passes the result back as value.
 */
import { useNavigation } from '@react-navigation/native';
import { uniq } from 'es-toolkit/array';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { chooseOnWheel } from '../../common/chooseOnWheel';
import { DownMark } from '../../common/controls/DownMark';
import { Row } from '../../common/controls/Row';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import { chooseTime } from '../../common/time/chooseTime';
import {
  type LessonTimes,
  lengthOption,
  lengthText,
  withEnd,
  withLength,
  withStart,
} from './LessonTimes';

interface Props {
  value: LessonTimes;
  /**
   * Takes a function, not finished times. A wheel answers long after it was opened, and the
   * function can then work on the times the parent holds at that moment.
   */
  onChange: (change: (times: LessonTimes) => LessonTimes) => void;
}

const LENGTHS = [20, 30, 40, 45, 60, 90, 120, 180];
/**
 * Typed lengths must be multiples of this many minutes.
 */
const STEP = 5;

/** When lessons begin, how long they are and when they end: each follows from the other two. */
export function LessonTimesRow({ value, onChange }: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  const { start, end, minutes } = value;

  const askLength = () =>
    openModal(CommonAlertInput, {
      title: LocalizedString('请输入上课时长'),
      placeholder: LocalizedString('输入自定义上课时长'),
      text: String(minutes),
      keyboardType: 'number-pad',
      isEnableEmpty: true,
      // A refused entry leaves the sheet open for another try, since closeModal isn't reached:
      // empty text is refused, and so is 47, because 47 % 5 is 2. 50 passes.
      onConfirm: (typed, closeModal) => {
        if (!typed || Number(typed) % STEP) return toast('仅支持5分钟的倍数');
        onChange((times) => withLength(times, Number(typed)));
        closeModal();
      },
    });
  async function pickLength() {
    // A length of one's own joins the usual ones in its place: 50 lands between 45 and 60. uniq
    // makes a new array, so sort leaves LENGTHS alone, and the comparison by number is needed
    // because plain sort would put 120 before 20.
    const lengths = minutes ? uniq([...LENGTHS, minutes]).sort((a, b) => a - b) : LENGTHS;
    const place = await chooseOnWheel({
      title: LocalizedString('选择上课时长'),
      options: [...lengths.map(lengthOption), LocalizedString('自定义')],
      chosen: Math.max(0, lengths.indexOf(minutes)),
    });
    // The option for a length of one's own comes after the others, so its place equals the number
    // of lengths and no entry of the list belongs to it.
    if (place === lengths.length) askLength();
    else onChange((times) => withLength(times, lengths[place]));
  }
  // The wheel opens at the present start, or at the end if there is no start yet. pickEnd does the
  // same the other way round.
  async function pickStart() {
    const time = await chooseTime(LocalizedString('上课时间'), start || end);
    onChange((times) => withStart(times, time));
  }
  async function pickEnd() {
    const time = await chooseTime(LocalizedString('下课时间'), end || start);
    onChange((times) => withEnd(times, time));
  }
  const pickCommon = () =>
    jumpPage(navigation, 'select_lesson_common_time', {
      // A common time replaces the old times entirely. minutes begins at 0 and withEnd fills it in
      // from both ends: 18:00 to 19:30 gives 90.
      selectCommonTime: (start, end) => onChange(() => withEnd({ start, end, minutes: 0 }, end)),
    });

  return (
    <Row>
      <View style={styles.content}>
        <View style={styles.times}>
          <Time label={LocalizedString('上课时间')} time={start} onPress={pickStart} />
          <View style={styles.line} />
          <CustomButton style={styles.length} hitSlop={8} onPress={pickLength}>
            <Text style={text.bodyName}>
              {minutes ? lengthText(minutes) : LocalizedString('时长')}
            </Text>
            <DownMark />
          </CustomButton>
          <View style={styles.line} />
          <Time label={LocalizedString('下课时间')} time={end} onPress={pickEnd} />
        </View>
        <CustomButton style={styles.common} hitSlop={8} hideShadowView onPress={pickCommon}>
          <Text style={[text.body, styles.link]}>{LocalizedString('选择常用时间段')}</Text>
        </CustomButton>
      </View>
    </Row>
  );
}

interface TimeProps {
  label: string;
  time: string;
  onPress: () => void;
}
/**
 * The label stands in for a time still open. It remains the accessibility label once a time is
 * shown, so the button keeps its name.
 */
const Time = ({ label, time, onPress }: TimeProps) => (
  <CustomButton hitSlop={8} hideShadowView accessibilityLabel={label} onPress={onPress}>
    <Text style={time ? text.lessonTime : styles.open}>{time || label}</Text>
  </CustomButton>
);

const styles = StyleSheet.create({
  content: { flex: 1, gap: 12, paddingTop: 20, paddingBottom: 14 },
  times: { minHeight: 28, gap: 12, flexDirection: 'row', alignItems: 'center' },
  line: { ...layout.hairline, flex: 1 },
  length: {
    height: 28,
    paddingHorizontal: 12,
    gap: 6,
    borderRadius: 14,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.bg,
  },
  open: { ...text.row, color: color.hint },
  common: { alignSelf: 'flex-start' },
  link: { color: color.blue },
});
