/*
 * Draws the one-to-one rules that the org's page adds to the ones a class can have: teachers' free
 * times, how rooms are given out and how the day is cut into slots. Rules are saved through
 * change, while the teachers' times and the org's timetable are pages of their own, reached by
 * onPress, with only their counts shown here. The slot strategy decides which rows follow: the
 * buffer and the lesson length when it is 'auto', otherwise the timetable.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { chooseAction } from '../../common/choose';
import { chooseOnWheel } from '../../common/chooseOnWheel';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { roomWord } from '../../resources/Classroom';
import type { Bookable } from '../BookingApi';
import type { RuleRowsProps } from './AppointmentRules';
import { DurationRow, minutesText } from './DurationRow';

/**
 * The wheel's texts are made from this array in the same order, so a place on the wheel is a place
 * in here.
 */
const BUFFERS = [0, 5, 10, 15, 20, 25, 30];

/** Who can be booked, where and when: what only an org has rules for. */
export function OneToOneRules({ rules, change, ...bookable }: RuleRowsProps & Bookable) {
  const { teacher_time_table_count = 0, org_timeframe_count = 0, view_config } = bookable;
  const navigation = useNavigation();
  const room = roomWord(view_config?.area_type);
  // Used both as the text of the current value and as the name of the choice that sets it, so the
  // two can't drift apart.
  const ofClass = `使用班级默认${room}`;
  // Any strategy but 'auto', a missing one too, is shown as the org's timetable.
  const isFlexible = rules.time_partition_strategy === 'auto';

  // Missing rules open the wheel at 0分钟. Picking 25分钟 gives place 5, and BUFFERS[5] is saved as
  // 25.
  const pickBuffer = async () => {
    const place = await chooseOnWheel({
      title: '缓冲间隙',
      options: BUFFERS.map(minutesText),
      chosen: BUFFERS.indexOf(rules.buffer_duration ?? 0),
    });
    await change({ buffer_duration: BUFFERS[place] });
  };

  return (
    <>
      <Rows>
        <PickedRow
          label="老师可约课时间"
          value={`${teacher_time_table_count}人已设置`}
          onPress={() => jumpPage(navigation, 'all_teacher_available_time_list')}
        />
        <PickedRow
          label={`${room}分配规则`}
          value={rules.classroom_allocate_strategy === 'auto' ? '系统自动分配' : ofClass}
          onPick={() =>
            chooseAction(
              {
                // The rule is sent as 'default', and the row shows this same text for every value
                // other than 'auto'.
                [ofClass]: () => change({ classroom_allocate_strategy: 'default' }),
                系统自动分配: () => change({ classroom_allocate_strategy: 'auto' }),
              },
              { title: `${room}分配规则` },
            )
          }
        />
      </Rows>
      <Rows>
        <PickedRow
          label="时间段分配策略"
          value={isFlexible ? '灵活安排' : '机构统一时间表'}
          onPick={() =>
            chooseAction(
              {
                机构统一时间表: () => change({ time_partition_strategy: 'org_timeframe' }),
                // Once the reply has been merged, isFlexible turns true and the timetable row
                // gives way to the buffer and the lesson length.
                灵活安排: () => change({ time_partition_strategy: 'auto' }),
              },
              { title: '时间段分配策略' },
            )
          }
        />
        {isFlexible ? (
          <>
            <PickedRow
              label="缓冲间隙"
              value={minutesText(rules.buffer_duration)}
              onPick={pickBuffer}
            />
            <DurationRow label="课节默认时长" rules={rules} change={change} />
          </>
        ) : (
          <PickedRow
            label="机构时间表"
            value={`${org_timeframe_count}个`}
            onPress={() => jumpPage(navigation, 'timetables')}
          />
        )}
      </Rows>
    </>
  );
}
