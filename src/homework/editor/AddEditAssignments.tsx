/*
 * Lets a teacher create an assignment of one of three types, or edit one when `edit_params` is
 * given. Title, text, plan and scoring live in one `form` state, which rows, events and a restored
 * draft patch through `change`; attachments stay in their own editor and are read through its ref.
 * Submitting checks the form, asks where work could be lost, and turns the form into a request
 * with `contentOf`. An edit is first merged with what is stored by now, while a new task gets its
 * receivers added. Only a successful request refreshes the lists, ends the draft and leaves the
 * page.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOADING } from '../../app/api';
import { emit, useEvent } from '../../app/events';
import { space } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { PageName } from '../../app/pageTable';
import { useStable } from '../../app/useStable';
import { ask } from '../../common/ask';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import { CommonEditAttachmentsView } from '../../common/attachments/CommonEditAttachmentsView';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { useDraft } from '../../common/attachments/useDraft';
import { ActionChip } from '../../common/controls/ActionChip';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { keepTheirs } from '../../common/form/keepTheirs';
import { LongText } from '../../common/form/LongText';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { useCourseResources } from '../../resources/course_resources/useCourseResources';
import type { Assignment, AssignmentType } from '../Assignment';
import { getAssignmentsDetail } from '../AssignmentDetailApi';
import { assignmentsUpdate, createAssignments } from '../AssignmentsApi';
import { type AssignmentForm, contentOf, formOf, missingIn, startingFrom } from './AssignmentForm';
import { heardAt, receiverOf } from './AssignmentTarget';
import { HandInRows } from './HandInRows';
import { CheckInDays, PracticeDays } from './PlanRows';
import { TargetRows } from './TargetRows';
import { useClassRule } from './useClassRule';
import { type GivenTargets, useTargets } from './useTargets';

interface Props extends GivenTargets {
  /**
   * Decides which rows appear: a text editor and hand-in rows for homework and check-ins, a plan
   * for check-ins and practice.
   */
  assignment_type: AssignmentType;
  /** The one to edit, as it is stored now, and which of its days was shown. */
  edit_params?: Assignment;
  /**
   * Not used for editing; it only goes along with the refresh event, so that listeners know which
   * day was shown.
   */
  assignment_instance_id?: number;
  /** What is practised, and the title that its topic has. */
  task_group_eids?: string[];
  /**
   * Replaces the title from `formOf`, but only when the form is first set up. A later change of
   * this prop has no effect.
   */
  topic_title?: string;
  /** An earlier one that has been picked to begin with. */
  selectHistory?: Assignment;
}

const NAMES = { normal: '图文作业', daka: '图文打卡', practice: '线上练习' };

const LOSS = {
  message: '不在新计划中的练习，学员的完成记录和已交作业将被删除。',
  destructive: true,
};

/**
 * Brings a stored assignment into the shape of the form that is sent, attachments included, so
 * that the versions given to `keepTheirs` can be compared field by field.
 */
const storedIn = (edited: Assignment) => ({
  ...formOf(edited),
  attachments: getParamsAttachments(edited.attachments ?? []) ?? [],
});

/** Sets homework, a check-in task or online practice, or edits it. */
export default function AddEditAssignments({
  assignment_type: type,
  edit_params: edited,
  assignment_instance_id,
  ...props
}: Props) {
  const navigation = useNavigation();
  const { name } = useRoute();
  const goBack = useGoBack();
  const editor = useRef<AttachmentsEditor>(null);
  const clickSelectCourseResource = useCourseResources(editor);
  const { lesson, classes, selectHistory } = props;
  const isNew = !edited;
  // Practice has no text, hence no attachment editor, no draft and no scoring rule. The editor ref
  // stays null for it, so reads through it need `?.`.
  const hasText = type !== 'practice';

  const [form, setForm] = useState<AssignmentForm>(() => ({
    ...formOf(edited),
    ...(props.topic_title && { title: props.topic_title }),
    task_group_eids: props.task_group_eids,
  }));
  // Merges into the latest state, not the one of this render, so changes that arrive together
  // don't undo each other.
  const change = (fresh: Partial<AssignmentForm>) => setForm((old) => ({ ...old, ...fresh }));
  const [targets, setTargets] = useTargets(props);
  const heard = heardAt(targets);
  useEffect(() => {
    // Runs again whenever other targets move the time at which students hear of the task. A plan
    // from the 1st to the 7th, heard of on the 3rd, becomes the 3rd to the 9th. Dates are only
    // moved later, so choosing an earlier lesson afterwards doesn't bring them back. A stored task
    // keeps its dates.
    if (isNew) setForm((old) => startingFrom(old, heard));
  }, [isNew, heard]);

  // A class given directly goes before the class of the lesson, and 0 stands for neither.
  const class_id = classes?.class_id ?? lesson?.class.id ?? 0;
  const { rule, awaitRule } = useClassRule(isNew && hasText ? class_id : 0);
  // The teacher's own choice comes first, then the rule of the class, then an empty rule, which
  // means no scoring. An edited task always has its own from `formOf`, even if empty.
  const scoring = form.scoring ?? rule ?? {};
  // Storing the rule in the form makes it an explicit choice, so the rule of the class no longer
  // counts.
  useEvent('homework_score_setting_change', (scoring) => change({ scoring }));
  useEvent('changeDeadline', (deadline) => change({ deadline }));
  // Once groups are picked, `planOf` sends a plan in an edit too; until then the stored one is
  // left alone.
  useEvent('edit_assignment_practice_tasks', ({ task_group_eids }) => change({ task_group_eids }));

  // The key holds type, lesson and class, so text begun for one class doesn't turn up in another.
  // Edits and practice keep no draft.
  const draft =
    isNew && hasText
      ? ([`assignment_${type}`, lesson?.id ?? 0, classes?.class_id ?? 0] as const)
      : undefined;
  const { leave, end } = useDraft({
    draft: draft && [...draft],
    texts: { title: form.title, content: form.content },
    restore: change,
    editor,
  });

  // The effect below depends on this function, so it must stay the same one between renders;
  // otherwise the teacher would be asked again after each render. Nothing is replaced before the
  // answer, and an earlier task without text empties the field.
  const copy = useStable(async ({ title, content = '', attachments = [] }: Assignment) => {
    if (!(await ask('复制后将覆盖当前输入的内容，是否确定覆盖?'))) return;
    change({ title, content });
    editor.current?.forceReplaceAttachments(attachments);
  });
  useEffect(() => {
    if (selectHistory) copy(selectHistory);
  }, [selectHistory, copy]);

  const submit = useSubmit(async () => {
    const missing = missingIn(type, form, isNew, heard);
    if (missing) return toast(missing);
    if (isNew && !targets.length) return toast('请选择学员');
    const items = editor.current?.getAttachments() ?? [];
    const attachments = getParamsAttachments(items);
    // No list at all stops the submission here, while an empty list passes, since a task needs no
    // attachments.
    if (!attachments) return;

    const hasBegun = !!edited && form.start_date <= Date.now() / 1000;
    // Only swapping the tasks of a practice that has already begun can cost students their work,
    // so other edits skip this question.
    if (hasBegun && form.task_group_eids && !(await ask('确定更换练习计划？', LOSS))) return;

    // The class rule may still be loading when submit is tapped. It is awaited here because the
    // `scoring` of the render could still be the empty fallback.
    const scoring = form.scoring ?? (await awaitRule());
    const written = { ...form, scoring, attachments };
    const sentOf = ({ attachments, ...form }: ReturnType<typeof storedIn>) => ({
      ...contentOf(type, form, isNew),
      ...(attachments.length && { attachments }),
    });
    if (edited) {
      const { id: assignment_id } = edited;
      const { assignment: now } = await getAssignmentsDetail({ assignment_id }, LOADING);
      // The assignment is fetched anew because it may have changed while the editor was open. The
      // merge gets the form as written, the version it started from and the version stored now.
      const whole = keepTheirs(written, storedIn(edited), storedIn(now));
      await assignmentsUpdate({ assignment_id, ...sentOf(whole) });
      emit('refresh_assignments_list', { assignment_id, assignment_instance_id });
    } else {
      const refer_id_and_student_ids = targets.map(receiverOf);
      await createAssignments({
        assignment_type: type,
        refer_id_and_student_ids,
        ...sentOf(written),
      });
      emit('refresh_assignments_list', {});
    }
    // Reached only if the request succeeded. After a failure the page and its draft remain, and
    // the teacher can try again.
    end();
    goBack();
    toast('提交成功');
  });

  // Built once because it has two places: above the text for homework and check-ins, among the
  // plain rows for practice.
  const title = (
    <FieldRow
      label="标题"
      placeholder="输入作业标题"
      value={form.title}
      onChange={(title) => change({ title })}
    />
  );
  // Newly picked groups count first, one per day; without them it is the number of days already
  // stored.
  const count = form.task_group_eids?.length ?? edited?.total_daka_days ?? 0;
  const plan = { form, change, isFixed: !isNew };
  return (
    <Page
      title={(isNew ? '布置' : '修改') + NAMES[type]}
      left={<HeaderButton plain title="取消" onPress={leave} />}
      right={<HeaderButton title="提交" onPress={submit} />}
      onBack={leave}
    >
      <Scroll>
        {hasText ? (
          <LongText
            placeholder="输入作业内容"
            value={form.content}
            onChange={(content) => change({ content })}
            above={
              <>
                <View style={styles.past}>
                  <ActionChip
                    quiet
                    title="使用以前内容"
                    onPress={() =>
                      jumpPage(navigation, 'history_assignments_list', {
                        backPageName: name as PageName,
                      })
                    }
                  />
                </View>
                {title}
              </>
            }
          >
            <CommonEditAttachmentsView
              ref={editor}
              attachments={edited?.attachments}
              is_mount_picture
              supportSelectTypes={['image', 'video', 'audio', 'course_resource']}
              clickSelectCourseResource={clickSelectCourseResource}
            />
          </LongText>
        ) : (
          <Rows>
            {title}
            <PickedRow
              label="练习计划"
              value={`共${count}次`}
              onPress={() =>
                jumpPage(navigation, 'online_course_resources_list', { is_edit_assignment: true })
              }
            />
          </Rows>
        )}
        {type === 'daka' && <CheckInDays {...plan} />}
        {type === 'practice' && <PracticeDays {...plan} count={count} />}
        {isNew && (
          <TargetRows targets={targets} onChange={setTargets} isGiven={!!(lesson || classes)} />
        )}
        {hasText && (
          <HandInRows
            type={type}
            {...{ form, change, scoring, class_id }}
            stored={edited?.deadline}
          />
        )}
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  past: { paddingTop: 16, paddingHorizontal: space.inside, flexDirection: 'row' },
});
