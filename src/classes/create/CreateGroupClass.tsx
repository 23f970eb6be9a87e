/*
 * Loads the org's settings for group classes, then shows a form that founds one. The kinds of card
 * the org offers shape the deduction part: two counted kinds are edited together, a single one
 * gets its own row, and with none there is nothing to set. Submit stops with a toast at the first
 * check that fails; otherwise it sends the request and replaces the form by the page of the new
 * class.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { LocalizedString } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';
import { replacePage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { CategoryConsumes, countsOf } from '../../attendance/CategoryConsumes';
import { type CardCategory, type CardDeductions, COUNTED } from '../../common/CardCategory';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { FormNote } from '../../common/form/FormNote';
import { LongText } from '../../common/form/LongText';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { LoadedPage } from '../../common/load/LoadedPage';
import { type ChosenTeaching, idsOf } from '../../lessons/pickers/TeachingRows';
import type { Course } from '../../resources/Course';
import {
  type GroupClassConfig,
  getGroupClassCreateConfig,
  requestCreateGroupClass,
} from '../ClassCreateApi';
import { CourseRow } from '../CourseRow';
import { BookedRow } from './BookedRow';
import { ClassDeductionRow } from './ClassDeductionRow';
import { DefaultTeachingRows } from './DefaultTeachingRows';
import { useCreateConfig } from './useCreateConfig';

/** Founds a class for a group. */
export default function CreateGroupClass() {
  const config = useCreateConfig(getGroupClassCreateConfig);
  return <LoadedPage {...config}>{(config) => <Form config={config} />}</LoadedPage>;
}

/** Where one kind of card pays, lessons begin with a count. Of two, the org's usual one is chosen. */
function firstDeductions(categories: CardCategory[], usual?: CardCategory): CardDeductions {
  // Hours start at 1 when they are the one counted kind, or when both are offered and hours are
  // the usual one. So ['class_hour'] gives { class_hour: { count: 1 } }, while ['fee'], or both
  // with fee as the usual one, gives {}.
  const isChosen =
    categories.includes('class_hour') && (categories.length === 1 || usual === 'class_hour');
  return isChosen ? { class_hour: { count: 1 } } : {};
}

function Form({ config }: { config: GroupClassConfig }) {
  const { support_card_categories: offered = [], appointment_system } = config;
  // Time cards have no count to set, so they drop out here; offered still has them for the note
  // above the counts. The order is that of COUNTED, whatever the order in the config.
  const categories = COUNTED.filter((one) => offered.includes(one));
  const navigation = useNavigation();
  const [name, setName] = useState('');
  const [course, setCourse] = useState<Course>();
  // Held as one object because its rows hand up partial changes, which are merged over it.
  const [teaching, setTeaching] = useState<ChosenTeaching>({ teachers: [], assistants: [] });
  // Kept as typed text, where empty means no limit.
  const [most, setMost] = useState('');
  const [deductions, setDeductions] = useState(() =>
    firstDeductions(categories, config.default_card_category),
  );
  const [isBooked, setBooked] = useState(false);
  const [note, setNote] = useState('');
  // The first name is just the first kind in the list; it is the sole one only while other is
  // undefined.
  const [only, other] = categories;

  const submit = useSubmit(async () => {
    if (!name) return toast('请输入班级名');
    // A sole fee starts without an entry, while sole hours start at 1, so just the fee needs this
    // check.
    if (only === 'fee' && !deductions.fee) return toast('请输入课消金额');
    // Empty text skips the check and is later sent as undefined. 1 and 99 pass, 0 and 100 do not.
    if (most && (Number(most) < 1 || Number(most) > 99)) {
      return toast('[最大容量]请输入1-99区间的数字');
    }
    // If this rejects, the class page is not opened, and the filled form stays to be submitted
    // again.
    const created = await requestCreateGroupClass({
      name,
      course_id: course?.id,
      teacher_ids: idsOf(teaching.teachers),
      assistant_ids: idsOf(teaching.assistants),
      classroom_id: teaching.classroom?.id,
      max_student_count: most ? Number(most) : undefined,
      appointment_strategy: isBooked ? 'org_default' : 'disable',
      note: note || undefined,
      support_card_categories: countsOf(deductions),
    });
    replacePage(navigation, 'class_detail', { class_id: created.class.id });
  });

  return (
    <Page dropsTyped right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <Rows>
          <FieldRow label="班级名" placeholder="请输入班级名" value={name} onChange={setName} />
          <CourseRow placeholder="选择授课课程(选填)" value={course} onChange={setCourse} />
        </Rows>
        <DefaultTeachingRows
          value={teaching}
          area_type={config.area_type}
          assisted={config.show_teacher_assistant}
          onChange={(change) => setTeaching({ ...teaching, ...change })}
        >
          <NumberRow
            label="最大容量（人）"
            placeholder="留空为不限"
            value={most}
            onChange={setMost}
          />
        </DefaultTeachingRows>
        {other && (
          <>
            <FormNote>
              {LocalizedString('每节扣课数设置') +
                (offered.includes('duration') ? LocalizedString('（自动支持消耗时段卡）') : '')}
            </FormNote>
            <CategoryConsumes categories={categories} value={deductions} onChange={setDeductions} />
          </>
        )}
        {only && !other && (
          <Rows>
            <ClassDeductionRow
              category={only}
              count={deductions[only]?.count}
              onChange={(count) => setDeductions({ [only]: { count } })}
            />
          </Rows>
        )}
        {appointment_system && <BookedRow isOn={isBooked} onChange={setBooked} />}
        <LongText placeholder="请输入备注" value={note} onChange={setNote} />
      </Scroll>
    </Page>
  );
}
