/*
 * Collects the day, times, teachers and classroom of a one-to-one trial and hands the result on.
 * The chosen campus decides `place`, which goes into the pickers' query, the check for conflicts
 * and the trial itself, so these agree on where the lesson is. Submitting turns day and times into
 * a span, builds the trial and passes it through `sendOnce`, which either posts it for a lead or
 * gives it to the caller's callback. The page closes only after a truthy result.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { icon, space, text } from '../../app/look';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { DayRow } from '../../common/form/DayRow';
import { Scroll } from '../../common/form/Scroll';
import { SpanRows } from '../../common/form/SpanRows';
import { spanOf } from '../../common/form/TimeRow';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { useLoad } from '../../common/load/useLoad';
import { useStillFree } from '../../lessons/conflicts/useStillFree';
import { addTrialLessons, requestTrialCreateConfig } from '../../lessons/LessonApi/trials';
import { idsOf, TeachingRows, teachingOf } from '../../lessons/pickers/TeachingRows';
import { SelChangeOrgTimetableModal } from '../../org/SelChangeOrgTimetableModal';
import { roomWord } from '../../resources/Classroom';
import { type OwnTrialSpec, TRIAL_MAY_BE_THERE } from './TrialLessonSpec';

interface Props {
  student?: { id?: number; name?: string };
  /** The lead whose trial is arranged. Without one, `select1v1LessonCallBack` gets it. */
  leads_id?: number;
  /** The user's campus, unless told otherwise. */
  org_id?: number;
  select1v1LessonCallBack?: (trial: OwnTrialSpec) => void;
}

/** Arranges a lesson that a student tries alone. */
export default function AddTrail1v1Lesson({
  student: { id: student_id, name: student_name = '' } = {},
  leads_id,
  org_id: own_id = getLocalOrg().id,
  select1v1LessonCallBack,
}: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  const isStillFree = useStillFree();
  const sendOnce = useSendOnce(TRIAL_MAY_BE_THERE);
  // Starts with an id alone. The name arrives with a campus picked in `changeOrg`, and is read
  // only where `place.dest_org_id` is set.
  const [org, setOrg] = useState<{ id?: number; name?: string }>({ id: own_id });
  const [day, setDay] = useState('');
  const [times, setTimes] = useState({ start: '', end: '' });
  const [teaching, setTeaching] = useState(() => teachingOf());

  // Gives an empty object for `own_id`, so that `dest_org_id` is absent and not merely equal to
  // it. With an `own_id` of 5, campus 5 gives `{}` and campus 8 gives `{ dest_org_id: 8 }`.
  const placeOf = ({ id }: typeof org) => (id === own_id ? {} : { dest_org_id: id });
  const place = placeOf(org);
  // The request works out its place from the query it is handed, not from `place` above:
  // `changeOrg` reloads before the next render, when `place` in this closure still belongs to the
  // former campus.
  const config = useLoad((_, of: typeof org) => requestTrialCreateConfig(placeOf(of)), {
    again: false,
    query: org,
  });
  const { view_configs, area_type } = config.data ?? {};

  async function changeOrg() {
    const chosen = await openModal(SelChangeOrgTimetableModal, { org_id: org.id });
    // Closing the modal without a choice keeps the campus and everything picked so far.
    if (!chosen) return;
    setOrg(chosen);
    // Teachers and classroom were picked for the former campus, so they are emptied; otherwise
    // they would be submitted along with the new `dest_org_id`. Day and times stay.
    setTeaching(teachingOf());
    // `chosen` is passed on explicitly because `setOrg` does not change `org` within this call.
    config.reload(chosen);
  }

  const submit = useSubmit(async () => {
    // Without a complete span nothing is checked or sent.
    const span = spanOf({ day, ...times });
    if (!span) return;
    const { teachers, classroom } = teaching;
    // Carries more than ids, because the caller may show the trial before it is sent: `classroom`,
    // `class` and `teacher_name` are what `TrialFacts` reads. Without a classroom both of its keys
    // are left out. Teachers lacking a name are skipped in the joined text, so A, a nameless one
    // and B give `A、B`.
    const trial: OwnTrialSpec = {
      student_id,
      start_time: span.start_ts,
      end_time: span.end_ts,
      teacher_ids: idsOf(teachers),
      ...(classroom && { classroom_id: classroom.id, classroom }),
      class: { name: `${student_name}的试听课` },
      teacher_name: teachers.flatMap(({ name }) => name || []).join('、'),
      ...place,
    };
    // A `leads_id` sends the trial straight to the server; otherwise the callback takes it, and
    // nothing is posted here. `org_name` is added only for another campus, since its presence is
    // what makes `TrialFacts` show the campus tag.
    const give = async () => {
      if (leads_id) await addTrialLessons({ ...trial, leads_id });
      else select1v1LessonCallBack?.(place.dest_org_id ? { ...trial, org_name: org.name } : trial);
    };
    // The check is handed over as a function that yields the trial if the teachers and the
    // classroom are still free, and `undefined` if not. A falsy outcome leaves the page open with
    // the entries as they are.
    const isGiven = await sendOnce(trial, give, async () =>
      (await isStillFree({ teachers, classroom, ...span }, place)) ? trial : undefined,
    );
    if (isGiven) goBack();
  });

  const { start, end } = times;
  // The pickers hear of a time only when day, start and end are all set. A day `2030-01-02` from
  // `09:00` to `10:00` gives a `start_time` of `2030-01-02 09:00`; with the end still empty,
  // neither key is in the query.
  const isKnown = day && start && end;
  const wanted = isKnown ? { start_time: `${day} ${start}`, end_time: `${day} ${end}` } : {};
  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <View style={styles.top}>
          <View style={styles.texts}>
            {!!student_name && <Text style={text.small}>为{student_name}安排一对一试听</Text>}
            {!!place.dest_org_id && <Text style={text.small}>跨校区安排到至「{org.name}」</Text>}
          </View>
          {view_configs?.show_switch_org && (
            <IconButton
              icon={ArrowLeftRight}
              look={icon.row}
              label="切换机构课表"
              onPress={changeOrg}
            />
          )}
        </View>
        <Rows>
          <DayRow
            weekday
            label="日期"
            title="日期"
            placeholder="请选择日期"
            value={day}
            onChange={setDay}
          />
          <SpanRows day={day} value={times} onChange={setTimes} />
        </Rows>
        <TeachingRows
          value={teaching}
          room={roomWord(area_type)}
          query={{ ...wanted, ...place }}
          onChange={(fresh) => setTeaching((old) => ({ ...old, ...fresh }))}
        />
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  top: {
    minHeight: 44,
    marginTop: -8,
    paddingLeft: space.text,
    paddingRight: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  texts: { flex: 1, paddingVertical: 8, gap: 2 },
});
