/*
 * Collects a title, a way to assign the cards and, for some ways, the teachers, and creates a
 * renewal plan from them. The chosen key looks up its strategy, whose `scope` says whether each
 * teacher needs a part of the work. On submitting, `written` checks the form and builds the plan,
 * a preview from the server is shown for confirmation, and then the plan is sent. Success is
 * announced to the other pages before this one closes.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { emit } from '../../app/events';
import { color, layout, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { choose } from '../../common/choose';
import { UNKNOWN } from '../../common/controls/Figure';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { FormNote } from '../../common/form/FormNote';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useLeaveForm } from '../../common/form/useLeaveForm';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { useLoad } from '../../common/load/useLoad';
import type { NewRenewPlan, RenewTeacherStrategy } from '../RenewPlan';
import { getRenewPlanCreateInfo, renewPlanCreate, renewPlanPreCreate } from '../RenewPlanApi';
import { PreCreateModal } from './PreCreateModal';
import { ruleText } from './ruleText';
import { type RenewTeacherScope, strategiesFor } from './strategies';
import { TeacherRows } from './TeacherRows';

/** Begins a renewal plan with all cards that run out, and settles who follows them up. */
export default function CreateRenewPlan() {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  const sendOnce = useSendOnce({ done: '计划可能已创建', seen: '续费计划' });
  // Suggests the current month without a leading zero, as in "2031-3" for March 2031. The function
  // form computes it on the first render only.
  const [name, setName] = useState(() => dayjs().format('YYYY-M'));
  const [key, setKey] = useState<RenewTeacherStrategy>('earliest_class_teacher');
  const [teachers, setTeachers] = useState<RenewTeacherScope[]>([]);
  // Undefined until loaded: the count of cards then shows as unknown, whereas a loaded reply
  // without a count shows 0.
  const { data: info } = useLoad(() => getRenewPlanCreateInfo());
  const strategies = strategiesFor(info?.location_type === 'venue' ? '场馆' : '教学点');
  const { title: way, hint, scope } = strategies[key];
  // A fixed teacher has no scope, as one person takes everything, but still has to be picked.
  const isByTeacher = !!scope || key === 'fixed_teacher';

  async function chooseWay() {
    // Ways by learning station stay out until the server says that the org shows them, so also
    // while the info is loading.
    const offered = (Object.keys(strategies) as RenewTeacherStrategy[]).filter(
      (one) => one !== 'learning_station' || info?.show_learning_station,
    );
    // The titles are in the order of `offered`, so the answer serves as an index into it. An
    // answer that fits no entry gives undefined and changes nothing.
    const chosen = offered[await choose(offered.map((one) => strategies[one].title))];
    if (!chosen || chosen === key) return;
    setKey(chosen);
    // The items belong to the scope of the old way: ids of courses would mean nothing as card
    // types. Choosing the same way again returns above and keeps them.
    setTeachers([]);
  }

  /** Nothing, and a word to the user, as long as it can't be sent. */
  function written() {
    const plan: NewRenewPlan = { title: name.trim(), renew_teacher_strategy: key };
    if (!plan.title) return toast('请输入计划名称');
    if (!isByTeacher) return plan;
    if (!teachers.length) return toast('请选择老师！');
    // With a scope, each teacher needs at least one item. Without one, the items are empty by
    // design and aren't checked.
    const idle = scope && teachers.find(({ items }) => !items.length);
    if (idle) return toast(`${idle.teacher.name}${scope.missing}`);
    // `scope.key` becomes the name of the field. If it is `course_ids`, teacher 7 with items 3 and
    // 5 becomes `{ teacher_id: 7, course_ids: [3, 5] }`. Without a scope just the `teacher_id` is
    // sent.
    return {
      ...plan,
      teachers: teachers.map(({ teacher, items }) => ({
        teacher_id: teacher.id,
        ...(scope && { [scope.key]: items.map(({ id }) => id) }),
      })),
    };
  }
  const submit = useSubmit(async () => {
    const plan = written();
    if (!plan) return;
    // Answers with the plan if the user goes on after the preview, and with undefined if not.
    const confirm = async () => {
      const { pre_create_info_list: lines = [] } = await renewPlanPreCreate(plan);
      return (await openModal(PreCreateModal, { lines })) ? plan : undefined;
    };
    if (!(await sendOnce(plan, renewPlanCreate, confirm))) return;
    toast('提交成功');
    // Names no plan, which stands for a new one.
    emit('refresh_renew_manage', {});
    goBack();
  });

  // Counts as allowed unless the server says no, so also while loading or if the field is missing.
  const canChangeRules = info?.can_change_rules !== false;
  // Only picked teachers count as begun work; a changed name or way doesn't.
  const isBegun = teachers.length > 0;
  const leave = useLeaveForm(() => isBegun);

  return (
    <Page
      onBack={isBegun ? leave : undefined}
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        <View style={styles.top}>
          <Text style={text.row}>
            将要加入的待续费课卡有{' '}
            <Text style={text.figure}>{info ? (info.will_add_count ?? 0) : UNKNOWN}</Text> 个
          </Text>
          <Text
            style={styles.rule}
            {...(canChangeRules && {
              role: 'link',
              onPress: () => jumpPage(navigation, 'remain_notify_setting'),
            })}
          >
            {info && ruleText(info)}
            {canChangeRules && <Text style={styles.link}>修改待续费规则</Text>}
          </Text>
        </View>
        <Rows>
          <FieldRow
            label="计划名称"
            placeholder="输入计划名称"
            maxLength={20}
            value={name}
            onChange={setName}
          />
        </Rows>
        <Rows>
          <PickedRow label="分配续费老师" value={way} onPress={chooseWay} />
          {isByTeacher && (
            <TeacherRows
              scope={scope}
              location_type={info?.location_type}
              teachers={teachers}
              onChange={setTeachers}
            />
          )}
        </Rows>
        {hint && <FormNote>{hint}</FormNote>}
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  top: { ...layout.column, gap: 4, paddingHorizontal: space.text, paddingBottom: 16 },
  rule: { ...text.small, lineHeight: 20 },
  link: { color: color.blue },
});
