/*
 * Loads how often each student of a class signed in and shows it as a table of name, count and
 * rate. The chosen range lives in `useLoad` as its query, so one value serves both the request and
 * the label of the button. A press asks for a range and hands it to `reload`; the new reply then
 * comes through `Loaded` and is drawn row by row with `StudentAttendance`.
 */
import { Decimal } from 'decimal.js';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { LocalizedString } from '../app/LocalizationUtils';
import { color, text } from '../app/look';
import { Page } from '../app/Page';
import { Text } from '../app/Text';
import { DownMark } from '../common/controls/DownMark';
import { Row } from '../common/controls/Row';
import { Rows } from '../common/controls/Rows';
import { Scroll } from '../common/form/Scroll';
import { drawEach } from '../common/list/drawEach';
import { Loaded } from '../common/load/Loaded';
import { useLoad } from '../common/load/useLoad';
import { useCalendarRange } from '../common/time/useCalendar';
import { type Attendance, type ClassPeriod, getClassesSignStatics } from './ClassPageApi';

/** How often each student of a class was there, in all or in some days. */
export default function ClassSignStatics({ class_id = 0 }: { class_id?: number }) {
  const askRange = useCalendarRange();
  // `class_id` comes from the prop and the range from the query, which starts empty. The first
  // request therefore carries no dates, and the button reads '选择时段' until a range with a
  // `start_date` is there.
  const { query: days, ...loaded } = useLoad(
    (loading, days) => getClassesSignStatics({ class_id, ...days }, loading),
    { query: {} as Partial<ClassPeriod> },
  );
  const choose = async () => loaded.reload(await askRange());

  return (
    <Page>
      <Loaded {...loaded}>
        {({ rows = [] }) => (
          <Scroll>
            <CustomButton style={styles.days} hitSlop={7} onPress={choose}>
              <Text style={styles.chosen}>
                {days.start_date ? `${days.start_date}-${days.end_date}` : '选择时段'}
              </Text>
              <DownMark ink={color.blue} />
            </CustomButton>
            <Rows>
              <Row>
                {['学员', '签到数', '出勤率'].map((title) => (
                  <Text key={title} style={[text.small, styles.cell]}>
                    {LocalizedString(title)}
                  </Text>
                ))}
              </Row>
              {drawEach(rows, (row) => (
                <StudentAttendance {...row} />
              ))}
            </Rows>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * Figures missing from a row count as 0, which reads "0%" over "0/0". `attendance` is a fraction:
 * `Decimal` turns 0.07 into exactly 7, where plain numbers give 7.000000000000001. `toFixed()`
 * without an argument doesn't round to whole percents, so 0.3333 reads "33.33%".
 */
const StudentAttendance = ({
  student,
  sign_count = 0,
  lesson_count = 0,
  attendance = 0,
}: Attendance) => (
  <Row height={64}>
    <Text style={[text.name, styles.cell]} numberOfLines={1}>
      {student.name}
    </Text>
    <Text style={[text.dayFigure, styles.cell]}>{sign_count}</Text>
    <View style={styles.cell}>
      <Text style={text.dayFigure}>{new Decimal(attendance).times(100).toFixed()}%</Text>
      <Text style={text.caption}>
        {sign_count}/{lesson_count}
      </Text>
    </View>
  </Row>
);

/**
 * The titles and the students' cells share `cell`, so the three columns get equal widths and stay
 * in line from row to row. The radius of `days` is half its height, which makes its ends round.
 */
const styles = StyleSheet.create({
  days: {
    height: 30,
    marginHorizontal: 20,
    marginBottom: 12,
    paddingHorizontal: 12,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    borderWidth: 1,
    borderColor: color.blue,
    borderRadius: 15,
  },
  chosen: { ...text.state, color: color.blue },
  cell: { flex: 1 },
});
