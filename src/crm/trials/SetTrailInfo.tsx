/*
 * Gathers any number of trial lessons for one student and sends them as one batch. `SetTrailInfo`
 * loads the student with their related leads and passes the result to `TrialsForm`, which holds
 * the unsent trials and the lead in its state. Both pages for picking a trial hand it back through
 * a callback, and nothing reaches the server until the form is submitted. Submitting checks the
 * lead first, then the trials, and lets `sentTrials` shape the payload.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toast } from '../../app/NativeUtils/feedback';
import { getLocalStaff } from '../../app/NativeUtils/store';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ask } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import { AddRow } from '../../common/controls/AddRow';
import { Avatar } from '../../common/controls/Avatar';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { ListRow } from '../../common/controls/ListRow';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { LoadedPage } from '../../common/load/LoadedPage';
import { useLoad } from '../../common/load/useLoad';
import {
  batchAddTrialLessons,
  getStudentRelatedLeads,
  type RelatedLeads,
} from '../../lessons/LessonApi/trials';
import type { NamedStudent } from '../../students/Student';
import { type NewLead, NewLeadRows } from './NewLeadRows';
import { sentTrials } from './sentTrials';
import { TrialFacts } from './TrialFacts';
import { TRIAL_MAY_BE_THERE, type TrialLessonSpec } from './TrialLessonSpec';

interface Props {
  student_id?: number;
  from?: string;
  /** Runs before the page is left, if the entry for enrolments has opened it. */
  onResultCallBackAndFinish?: () => void;
}

/** Collects the lessons that a student is to try, and who talks with them from then on. */
export default function SetTrailInfo(props: Props) {
  const { student_id = 0 } = props;
  const related = useLoad(() => getStudentRelatedLeads({ student_id }), {
    of: 'student.id',
    again: false,
  });
  // The inner `related` is the loaded value and hides the outer one, which is the loader's state.
  // It is spread after `props`, so a loaded field wins over a prop of the same name.
  return (
    <LoadedPage {...related}>{(related) => <TrialsForm {...props} {...related} />}</LoadedPage>
  );
}

/** Who followed the student last, or else the user. */
function leadFrom({ salesman, intention }: Partial<NonNullable<RelatedLeads['leads']>>): NewLead {
  // The stored staff calls its id `user_id`, while a salesman needs `id`, hence the renaming. A
  // salesman without an id counts as none and is replaced by the user; the intention has no such
  // fallback and may stay `undefined` until it is picked.
  const { user_id: id, name, avatar_uri } = getLocalStaff();
  return { salesman: salesman?.id ? salesman : { id, name, avatar_uri }, intention };
}

/**
 * Receives values that are already loaded, so its first state can be drawn from `leads`. Later
 * changes of these props do not reset what the user has entered.
 */
function TrialsForm({
  student,
  leads,
  show_create_leads_block: makesLead,
  from,
  onResultCallBackAndFinish,
}: Props & RelatedLeads & { student: NamedStudent }) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const sendOnce = useSendOnce(TRIAL_MAY_BE_THERE);
  // Without the block for a new lead this stays `{}`, so a salesman already known from `leads` is
  // not sent along.
  const [lead, setLead] = useState(() => (makesLead ? leadFrom(leads ?? {}) : {}));
  const [trials, setTrials] = useState<TrialLessonSpec[]>([]);
  const { id: student_id } = student;
  // Holds a name only while the lead has the status `following`; for any other status the note
  // about the follower is left out.
  const follower = leads?.status === 'following' && leads.salesman?.name;

  // Appends to the state as it is at that moment. The callbacks below outlive the render that made
  // them, and adding to their own `trials` could drop a trial added since.
  const add = (trial: TrialLessonSpec) => setTrials((before) => [...before, trial]);
  const addTrial = () =>
    chooseAction({
      跟班试听: () =>
        jumpPage(navigation, 'select_lesson', {
          type: 'trial_lesson',
          student_id,
          selectTrailLessonCallBack(lesson) {
            // One-to-one trials come without an `id`, so the `in` test passes over them and
            // narrows the type. If lesson 7 is in `trials`, picking lesson 7 again only shows the
            // toast.
            const isThere = trials.some((one) => 'id' in one && one.id === lesson.id);
            if (isThere) return toast('在该课节中试听已存在 , 重复添加跟班试听失败');
            // The added `trail_lesson_type` is what tells the two kinds apart later, when
            // `sentTrials` sorts them.
            add({ ...lesson, trail_lesson_type: 'follow' });
          },
        }),
      一对一试听: () =>
        jumpPage(navigation, 'add_trail_1v1_lesson', {
          student,
          select1v1LessonCallBack: (trial) => add({ ...trial, trail_lesson_type: '1v1' }),
        }),
    });
  async function remove(trial: TrialLessonSpec) {
    if (!(await ask('确认删除当前安排？'))) return;
    // Compares by identity, not by content or position. Each `add` above stores a fresh object, so
    // of two trials with equal contents only the one pressed goes, even if the list has changed
    // while the question was open.
    setTrials((before) => before.filter((one) => one !== trial));
  }

  const submit = useSubmit(async () => {
    // The lead is required only if the form shows its rows; otherwise the user would be asked for
    // something they cannot enter.
    if (makesLead && !lead.salesman?.id) return toast('请选择跟进人');
    if (makesLead && !lead.intention) return toast('请选择意向度');
    if (!trials.length) return toast('请设置试听课节');
    // When no lead is made, `salesman_id` is `undefined` and `intention` falls back to the empty
    // string. The display fields of the trials are left behind by `sentTrials`.
    const chosen = {
      student_id,
      salesman_id: lead.salesman?.id,
      intention: lead.intention ?? ('' as const),
      ...sentTrials(trials),
    };
    // A falsy result keeps the form and its trials on screen. The callback and `goBack` follow
    // only after a truthy one, in that order.
    if (!(await sendOnce(chosen, batchAddTrialLessons))) return;
    if (from === 'enroll_student') onResultCallBackAndFinish?.();
    goBack();
  });

  return (
    <Page>
      <Scroll>
        <Rows>
          <ListRow
            title="学员"
            value={student.name}
            right={!!student.avatar_uri && <Avatar size={30} uri={student.avatar_uri} />}
          />
        </Rows>
        {!!follower && <FormNote>当前学员由「{follower}」跟进中</FormNote>}
        <Rows>
          {trials.map((trial, place) => (
            <Row
              // biome-ignore lint/suspicious/noArrayIndexKey: two trials of the same hour are alike
              key={place}
              height={80}
              left={
                <RemoveButton label={`删除${trial.class?.name}`} onPress={() => remove(trial)} />
              }
            >
              <View style={styles.trial}>
                <TrialFacts trial={trial} />
              </View>
            </Row>
          ))}
          <AddRow title="添加试听课节" onPress={addTrial} />
        </Rows>
        {makesLead && (
          <NewLeadRows
            lead={lead}
            onChange={(changed) => setLead((before) => ({ ...before, ...changed }))}
          />
        )}
      </Scroll>
      <BottomBar>
        <Button title="确定" onPress={submit} />
      </BottomBar>
    </Page>
  );
}

const styles = StyleSheet.create({ trial: { flex: 1, paddingVertical: 12 } });
