/*
 * Lists the students with a birthday in a chosen period, under a switch for the greetings sent by
 * themselves. One reply carries the students, the state of the switch and the wording of the
 * greeting, so the list's first reply feeds the whole top of the page. The period is the list's
 * query: picking another reloads the list, and so does flipping the switch, which keeps no state
 * of its own.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { type DateRangeKey, getDateMmethodTs } from '../../common/CommonUtils/dateRanges';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { choose } from '../../common/choose';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { PickedPill } from '../../common/controls/PickedPill';
import { Rows } from '../../common/controls/Rows';
import { WithFigures } from '../../common/controls/WithFigures';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import { TextSheet } from '../../common/sheet/TextSheet';
import { DAY, type Day } from '../../common/time/Day';
import { useCalendarRange } from '../../common/time/useCalendar';
import {
  type BirthdayStudent,
  getOrgStudentsBirthday,
  requestChangeBirthdayNotify,
} from './BirthdayApi';
import { BirthdayRow } from './BirthdayRow';

/**
 * Either the key of a named range or two days from the calendar; the functions below tell them
 * apart by whether it is a string.
 */
type Period = DateRangeKey | { start_date: Day; end_date: Day };

/**
 * The order counts: the place that the user picks in the menu is looked up here again.
 */
const PRESETS: DateRangeKey[] = ['thisWeek', 'nextWeek', 'thisMonth', 'nextMonth'];

const nameOf = (period: Period) =>
  typeof period === 'string'
    ? getDateMmethodTs(period).name
    : `${period.start_date}至${period.end_date}`;

/**
 * A named range brings its own seconds, and its name goes along to the server. For chosen days the
 * end lies one DAY after the start of the last day, so that the last day counts in full: the same
 * day picked as start and end covers one day, not none.
 */
const rangeOf = (period: Period) =>
  typeof period === 'string'
    ? getDateMmethodTs(period)
    : {
        start_time: dayjs(period.start_date).unix(),
        end_time: dayjs(period.end_date).unix() + DAY,
      };

/** Whose birthday it is soon, and whether the school congratulates by itself. */
export default function Birthday() {
  const navigation = useNavigation();
  const openModal = useModal();
  const chooseDays = useCalendarRange();
  const list = useWholeList({
    query: 'thisWeek' as Period,
    load: (loading, period) => getOrgStudentsBirthday(rangeOf(period), loading),
    // A reply without students counts as an empty list.
    rows: ({ students = [] }) => students,
    id: ({ id }: BirthdayStudent) => id,
    open: ({ id }) => jumpPage(navigation, 'student_detail', { student_id: id }),
  });
  // Nothing is known before the first reply: the switch is disabled then, the link to the wording
  // is absent and the count reads 0.
  const { birthday_notify, notify_content, students = [] } = list.first ?? {};

  async function choosePeriod() {
    const place = await choose([...PRESETS.map(nameOf), '自定义时间段']);
    if (place < 0) return;
    // The four presets have places 0 to 3. Place 4 is the entry for a period of one's own, where
    // PRESETS has nothing, so the calendar opens.
    list.reload(PRESETS[place] ?? (await chooseDays()), false);
  }
  const change = useSubmit(async (isOn: boolean) => {
    await requestChangeBirthdayNotify(isOn);
    // The switch shows what the last reply said, so it takes the new position from this reload and
    // not from the tap.
    await list.reload(undefined, false);
  });

  return (
    <Page>
      <PagedList
        {...list}
        row={BirthdayRow}
        textAt={72}
        top={
          <>
            <Rows>
              <SwitchRow
                label="生日祝福"
                isOn={birthday_notify}
                disabled={!list.first || list.first.read_only}
                onChange={change}
              />
            </Rows>
            <View style={styles.note}>
              <Text style={text.small}>
                {LocalizedString('开启后在生日当天上午08:00自动通过微信/短信发送生日祝福 ')}
              </Text>
              {!!notify_content && (
                <ArrowLink
                  title="查看祝福文案"
                  onPress={() => openModal(TextSheet, { title: '生日祝福', words: notify_content })}
                />
              )}
            </View>
            <View style={styles.period}>
              <PickedPill name={`${nameOf(list.query)}生日`} onPress={choosePeriod} />
              <WithFigures style={text.small}>{`共${students.length}名学员`}</WithFigures>
            </View>
          </>
        }
        empty="暂无数据"
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  note: { gap: 4, paddingHorizontal: space.text, paddingBottom: 16, alignItems: 'flex-start' },
  period: {
    paddingLeft: 20,
    paddingRight: space.text,
    paddingBottom: 12,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
