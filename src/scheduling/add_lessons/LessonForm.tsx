/*
 * Shows the form for planning lessons or editing a rule, and sends it. useLessonForm holds the
 * state; rows, pickers and the repeat page write to it through change or changeTimes, and build
 * turns it into the parameters for the conflict check and for saving. isFree switches between
 * picked dates and a start day with a repeat rule. An existing rule shows no tabs, so it can't be
 * switched here, and is saved through another request than new lessons.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { LANGUAGE_IS_EN, LocalizedString, LocalizedWeekString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { choose } from '../../common/choose';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { Tabs } from '../../common/controls/Tabs';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import type { Day } from '../../common/time/Day';
import { useCalendar } from '../../common/time/useCalendar';
import { useJoining } from '../../lessons/conflicts/useJoining';
import {
  requestAddLesson,
  requestEditLessonRecurrences,
  requestLessonCheckConflict,
} from '../../lessons/LessonApi/scheduling';
import { TeachingRows } from '../../lessons/pickers/TeachingRows';
import { roomWord } from '../../resources/Classroom';
import { DeductionRows } from './DeductionRows';
import { FreeSelectCalendarModal } from './FreeSelectCalendarModal';
import { LessonTimesRow } from './LessonTimesRow';
import { repeatSummary } from './RepeatRule';
import { type LessonFormProps, useLessonForm } from './useLessonForm';

interface Props extends LessonFormProps {
  didRefresh?: () => void;
}

const MODES = [
  { id: 'repeat', name: '循环排课' },
  { id: 'free', name: '自由排课' },
] as const;

export function LessonForm({ didRefresh, ...props }: Props) {
  const { defaults } = props;
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  const chooseDay = useCalendar();
  const { accepts } = useJoining();
  // deductions is what the rows show, while their edits gather in changed. A rule whose deductions
  // nobody touched can thus be saved without sending them.
  const { change, changeTimes, build, wantedTime, ...form } = useLessonForm(props);
  const { isFree, dates, day, rule, teaching, edited } = form;

  // The order matters: build may stop with nothing to send, then conflicts must be accepted, then
  // the range is asked, and saving comes last. Giving up at any of these steps leaves the form
  // open with its entries.
  const submit = useSubmit(async () => {
    const params = await build();
    if (!params) return;
    if (!(await accepts(await requestLessonCheckConflict(params.check)))) return;
    if (edited) {
      const range = await askRuleRange(edited.dtstart);
      // An empty object is truthy and goes on, meaning the whole rule; undefined means that the
      // user gave up.
      if (!range) return;
      const { id: lesson_recurrence_id } = edited;
      await requestEditLessonRecurrences({ ...params.save, lesson_recurrence_id, ...range });
    } else {
      await requestAddLesson(params.save);
    }
    // Runs after the request has succeeded, since a failed one throws before this line and keeps
    // the page open.
    didRefresh?.();
    goBack();
  });

  // The calendar works in Unix seconds and the form in "YYYY-MM-DD", so the day is converted on
  // the way in and back on the way out.
  const pickDay = async () =>
    change({ day: formatTime(await chooseDay(dayjs(day).unix()), 'YYYY-MM-DD') });
  // Cancelling gives undefined and keeps the old dates. Confirming with no day gives an empty
  // list, which ?? lets through, so the choice can be cleared.
  const pickDates = async () =>
    change({ dates: (await openModal(FreeSelectCalendarModal, { dates })) ?? dates });
  // The repeat page gets the present rule and the start of the chosen day in seconds, from which
  // it previews the lessons.
  const editRule = () =>
    jumpPage(navigation, 'edit_lesson_repeat_setting', {
      repeat: rule,
      start_ts: dayjs(day).unix(),
      // The answer comes back through this callback, not through a return value: the page calls it
      // on confirming, and the rule replaces the old one whole.
      didRepeatSetting: (fresh) => change({ rule: fresh }),
    });

  return (
    <Page
      title="编辑课节"
      middle={
        !edited && (
          <Tabs
            inHeader
            tabs={MODES}
            chosen={isFree ? 'free' : 'repeat'}
            onChange={(mode) => change({ isFree: mode === 'free' })}
          />
        )
      }
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        <Rows>
          <LessonTimesRow value={form.times} onChange={changeTimes} />
          {isFree ? (
            <PickedRow label="上课日期" placeholder="请选择上课日期（可多选）" onPress={pickDates}>
              {dates.length > 0 && <Value parts={datesText(dates)} />}
            </PickedRow>
          ) : (
            <>
              <PickedRow label="开始日期" onPress={pickDay}>
                <Value parts={dayText(day)} />
              </PickedRow>
              <PickedRow label="重复" onPress={editRule}>
                <Value parts={[repeatSummary(rule)]} />
              </PickedRow>
            </>
          )}
        </Rows>
        <TeachingRows
          value={teaching}
          room={`教学${roomWord(defaults.area_type)}`}
          assisted={defaults.show_teacher_assistant}
          query={wantedTime()}
          onChange={(fresh) => change({ teaching: { ...teaching, ...fresh } })}
        />
        <DeductionRows
          value={form.deductions}
          onChange={(fresh) => change({ changed: { ...form.changed, ...fresh } })}
        />
      </Scroll>
    </Page>
  );
}

/** Told whole: what doesn't fit on one line breaks between its parts. */
const Value = ({ parts }: { parts: string[] }) => (
  <View style={styles.value}>
    {parts.map((part) => (
      <Text key={part} style={styles.part}>
        {part}
      </Text>
    ))}
  </View>
);

/** Which lessons of a rule change: all, unless some are over and shall stay. Nothing if the user gave up. */
async function askRuleRange(dtstart: number) {
  // Date.now counts milliseconds and dtstart seconds, hence the division. A rule that hasn't begun
  // has no past lessons to spare, so nobody is asked and no change_range is sent.
  if (Date.now() / 1000 <= dtstart) return {};
  const place = await choose(['只修改以后课节', '修改本规则所有课节']);
  // Place 0 changes the later lessons alone and place 1 all of them, which is told by leaving
  // change_range out. Another place gives undefined, which submit takes as giving up.
  return [{ change_range: 'after' } as const, {}][place];
}

/** "2024年03月04日", "（周一）" */
const dayText = (day: Day) => [
  dayjs(day).format(LocalizedString('YYYY年MM月DD日')),
  LocalizedWeekString(dayjs(day).day()),
];

/** "2024年03月04日", "（周一）起3天" */
function datesText(dates: Day[]) {
  // There must be at least one date, which the caller checks first. The first in the list is
  // named, so the list has to be sorted, as the picker returns it.
  const [first, weekday] = dayText(dates[0]);
  const count = LANGUAGE_IS_EN ? ` ${dates.length}days` : `起${dates.length}天`;
  return [first, weekday + count];
}

const styles = StyleSheet.create({
  value: {
    paddingVertical: 12,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
  },
  part: { ...text.row, textAlign: 'right' },
});
