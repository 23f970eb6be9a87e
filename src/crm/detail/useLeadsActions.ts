/*
 * Gathers what a user can do with one lead and hands it to the page as a set of functions. Most of
 * them follow one path: ask or let choose, send the request, then call the page's `reload`, so
 * what shows comes from the server and isn't patched here. A request that fails throws, and the
 * steps after it don't run. Forms that send a whole record or all tags back are opened with data
 * from `latest`, not with what the page drew earlier.
 */
import { useNavigation } from '@react-navigation/native';
import { type Loading, QUIETLY } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { actionsIn, choose, chooseAction } from '../../common/choose';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import type { ActivityEntry } from '../../growth/LeadsActivity';
import { openActivityMenu } from '../../growth/openActivityMenu';
import { requestDeleteTrial } from '../../lessons/LessonApi/trials';
import { SelMigrateOrgsModal } from '../../students/share/SelMigrateOrgsModal';
import {
  changeLeadsIntention,
  changeLeadsSalesman,
  requestDeleteActivies,
  requestDetletLeads,
  requestReceiveLeads,
  requestTerminateLeads,
} from '../CrmApi';
import { INTENTIONS, type Leads } from '../Leads';
import type { LeadsDetailInfo, LeadsMenuKey, LeadsTrial } from '../LeadsDetailInfo';
import { SelectSalesmanModal } from '../SelectSalesmanModal';

interface Loaded {
  /**
   * Most callers ignore the result. `changeSalesman` needs it: it must be truthy as long as the
   * lead can still be shown.
   */
  reload: (all?: boolean, loading?: Loading) => Promise<unknown>;
  /**
   * May bring undefined; the edit that asked for it then ends without opening a form.
   */
  latest: () => Promise<LeadsDetailInfo | undefined>;
}

/** What can be done with a lead. */
export function useLeadsActions({ id: leads_id, student, salesman }: Leads, loaded: Loaded) {
  const { reload, latest } = loaded;
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  const student_id = student.id;

  // `choose` gives a place in INTENTIONS. A place outside the list yields undefined, and nothing
  // is sent.
  async function changeIntention() {
    const intention = INTENTIONS[await choose([...INTENTIONS], { title: '选择意向度' })];
    if (!intention) return;
    await changeLeadsIntention({ leads_id, intention });
    reload();
  }
  // Picking the present salesman again counts as no change and sends nothing. Unlike the other
  // actions this one waits for the reload, because its result decides whether the page stays.
  async function changeSalesman() {
    const chosen = await openModal(SelectSalesmanModal, { selStudentSalesman: salesman });
    if (!chosen || chosen.id === salesman?.id) return;
    await changeLeadsSalesman({ leads_id, salesman_id: chosen.id });
    if (!(await reload(undefined, QUIETLY))) goBack(); // some see only the leads that they follow
  }
  // Changes nothing by itself: it collects the lead, the student and the chosen org for the page
  // that does the move. Without an org or a student id it stops.
  async function migrate() {
    const org = await openModal(SelMigrateOrgsModal);
    if (!org || !student_id) return;
    const to = { migrate_leads_id: leads_id, migrate_to_org_id: org.id };
    jumpPage(navigation, 'migrate_org_detail', { student_id, ...to });
  }

  // Ends the talks with the same request as `giveUp`; only `action` differs, and no reason is
  // sent.
  async function win() {
    if (!(await ask('确认完成此跟进？'))) return;
    await requestTerminateLeads({ leads_id, action: 'finished' });
    reload();
  }
  /** The reason stays in its field until the server has it. */
  const giveUp = () =>
    openModal(CommonAlertInput, {
      title: '当前未成单，请输入放弃跟进原因：',
      isEnableEmpty: true,
      // The input lets an empty reason through, so it is stopped here with a toast while the sheet
      // stays open. The order of the rest matters, too: `closeModal` runs only after the request
      // has succeeded, so a failure leaves the typed reason for another try.
      async onConfirm(abandoned_reason, closeModal) {
        if (!abandoned_reason) return toast('请输入放弃跟进原因');
        await requestTerminateLeads({ leads_id, action: 'abandoned', abandoned_reason });
        closeModal();
        reload();
      },
    });

  // Once deleted, the lead can't be loaded again, so this goes back instead of reloading.
  async function remove() {
    await requestDetletLeads({ leads_id });
    goBack();
  }

  // The type asks for an entry per LeadsMenuKey, so a new key doesn't compile until it has a name
  // and an action here. `closed` opens a second choice, between `win` and `giveUp`.
  const entries: Record<LeadsMenuKey, [name: string, act: () => unknown]> = {
    add_order: ['报课', () => jumpPage(navigation, 'create_student_order', { leads_id, student })],
    show_migrate: ['转校', migrate],
    change_salesman: ['更换跟进人', changeSalesman],
    change_intention: ['修改意向度', changeIntention],
    log: ['操作记录', () => jumpPage(navigation, 'view_log', { leads_id })],
    closed: ['结束跟进', () => chooseAction({ 已成单: win, 放弃跟进: giveUp })],
    delete: ['删除', remove],
    merge_to: ['合并学员...', () => jumpPage(navigation, 'student_merge', { student_id })],
  };

  // The lesson alone doesn't say whose trial ends, so the student's id goes along.
  async function removeTrial(lesson_id: number) {
    if (!(await ask('确认要删除此试听安排？'))) return;
    await requestDeleteTrial({ lesson_id, student_id });
    reload();
  }
  /** The form sends the whole record back. */
  async function editActivity(id: number) {
    // Looks the record up anew by its id. If it has been deleted meanwhile, nothing opens.
    const entry = (await latest())?.activities?.find(({ activity }) => activity.id === id);
    if (!entry) return;
    const { activity } = entry;
    jumpPage(navigation, 'add_or_update_leads_follow_record', { leads_id, activity });
  }
  async function removeActivity(activity_id: number) {
    if (!(await ask('确认要删除此跟进记录？'))) return;
    await requestDeleteActivies({ activity_id });
    reload();
  }

  /** The form sends all of them back. */
  async function editTags() {
    // The student's id is taken from the fresh lead as well and hides the outer `student_id`.
    // Missing tags become an empty list.
    const fresh = await latest();
    if (!fresh) return;
    const { id: student_id, tags: student_tags = [] } = fresh.leads.student;
    jumpPage(navigation, 'add_edit_tags', { student_id, student_tags });
  }

  return {
    changeIntention,
    editTags,
    openMenu: (menu: LeadsMenuKey[]) => chooseAction(actionsIn(menu, entries)),
    // `finally` calls `reload` without arguments after success and failure alike, and waits for
    // it. The error of a failed request still reaches the caller afterwards.
    async receive() {
      // A colleague who was faster shows, too.
      await requestReceiveLeads({ leads_id }).finally(reload);
    },
    write: () => jumpPage(navigation, 'add_or_update_leads_follow_record', { leads_id }),
    addTrial: () =>
      chooseAction({
        跟班试听: () =>
          jumpPage(navigation, 'select_lesson', { type: 'trial_lesson', student_id, leads_id }),
        一对一试听: () => jumpPage(navigation, 'add_trail_1v1_lesson', { student, leads_id }),
      }),
    // The id of a trial is that of its lesson, which is why both choices use it as `lesson_id`.
    openTrial: ({ id: lesson_id }: LeadsTrial) =>
      chooseAction({
        查看签到详情: () => jumpPage(navigation, 'student_sign_detail', { lesson_id, student_id }),
        删除此安排: () => removeTrial(lesson_id),
      }),
    openActivityMenu(entry: ActivityEntry) {
      const { id } = entry.activity;
      return openActivityMenu(entry, {
        edit: () => editActivity(id),
        delete: () => removeActivity(id),
      });
    },
  };
}

export type LeadsActions = ReturnType<typeof useLeadsActions>;
