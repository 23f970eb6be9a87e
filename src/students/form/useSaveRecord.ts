/*
 * Checks the filled-in form, looks for people the org already knows, uploads the picture, sends
 * the record and then moves on to the page that suits the entry. Editing takes a path of its own:
 * it reads the profile again and merges before it writes. New students and leads go through
 * sendOnce, which is given the steps to complete the record and to send it. A message or a
 * conflict ends the run early and leaves the user on the form, unless a known lead is taken over.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { Keyboard } from 'react-native';
import { LOADING } from '../../app/api';
import { emit } from '../../app/events';
import { hideLoading, showLoading, toast } from '../../app/NativeUtils/feedback';
import type { PickedMedia } from '../../app/NativeUtils/Native';
import { layPages, useGoBack } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { uploadSelectImage } from '../../common/attachments/ImageUploadUtils';
import { keepTheirRows, keepTheirs } from '../../common/form/keepTheirs';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { requestAddLeadsCheckConflictByName, requestCreateLeads } from '../../crm/CrmApi';
import { ageOf } from '../ageText';
import type { Student } from '../Student';
import {
  getStudentsProfile,
  requestCheckConflictByName,
  requestCreateStudentData,
  requestUpdateStudentData,
  type StudentForm,
  type StudentValues,
} from '../StudentApi/record';
import { formOf } from './formOf';
import { KnownLeadsModal } from './KnownLeadsModal';
import type { Filled, RecordFormProps } from './RecordForm';
import { SameNameModal } from './SameNameModal';

/** Saves the record unless the org knows it already, and leads on to what it was filled in for. */
export function useSaveRecord({
  from,
  student: { id, server } = {},
  student_info_dict = {},
  ...order
}: RecordFormProps) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  const sendOnce = useSendOnce();
  // Filled by send and read after sendOnce, to carry the new student over to goOn. Leads leave it
  // empty.
  const created = useRef<Student>(undefined);
  const isLead = from === 'register_student_to_create_leads';
  const isTrial = from === 'register_student_to_crm_trial';

  async function isNameTaken({ name }: StudentForm) {
    if (from === 'edit_student' && name === student_info_dict.name) return false; // two may share it
    const { students = [] } = await requestCheckConflictByName({
      name,
      ...(id && { student_id: id }),
    });
    // Not awaited: the modal only informs, and the true returned below is what stops the save.
    if (students.length) openModal(SameNameModal, { students });
    return students.length > 0;
  }

  /** Whoever is known can be taken over; then their page follows in place of the form. */
  async function isKnownLead({ name, mobiles = [] }: StudentForm, values: StudentValues) {
    const wechat_username = String(values.wechat_username ?? '');
    const sent = { name, mobiles, wechat_username };
    const { students = [] } = await requestAddLeadsCheckConflictByName(sent);
    if (!students.length) return false;
    const leads_id = await openModal(KnownLeadsModal, { students });
    if (leads_id) layPages(navigation, 1, { name: 'leads_detail', params: { leads_id } });
    // Also true when the modal is closed without taking anybody over, so a known lead is not
    // created a second time.
    return true;
  }

  /** Neither the form nor what it was opened from is on the way back from a new student. */
  function goOn(fresh: Student, isOnlyRegistered: boolean) {
    const detail = { name: 'student_detail', params: { student_id: fresh.id } } as const;
    const enrol = { name: 'create_student_order', params: { student: fresh } } as const;
    if (from === 'register_student') {
      // Two pages go, the form and its opener. The detail page is laid down first, so that going
      // back from the order leads to the student; mere registration ends at the detail page.
      return layPages(navigation, 2, detail, ...(isOnlyRegistered ? [] : [enrol]));
    }
    if (isTrial) {
      return layPages(navigation, 1, { name: 'set_trail_info', params: { student_id: fresh.id } });
    }
    if (from === 'perfect_student_to_buy_card') {
      const params = { student: fresh, bind_student_order: order.student_order };
      return layPages(navigation, 1, { name: 'create_student_order', params });
    }
    const { card_item, student_order_id } = order;
    const params = { student: fresh, card_item, student_order_id };
    layPages(navigation, 1, { name: 'student_relation_student_order', params });
  }

  return useSubmit(async (filled: Filled, isOnlyRegistered: boolean) => {
    Keyboard.dismiss();
    const { fields, values, picture, manager, salesman, intention } = filled;
    const form = formOf(fields, values, !!picture);
    // A string from formOf is a message for the user, not a form.
    if (typeof form === 'string') return toast(form);
    if (isLead && !salesman?.id) return toast('请选择线索跟进人');
    /** Sent again, it is the same: neither the name is asked for anew nor the picture uploaded. */
    const complete = async () => {
      // The conflict check comes before the upload, so a record that is turned down uploads
      // nothing.
      if (await (isLead || isTrial ? isKnownLead(form, values) : isNameTaken(form))) return;
      if (picture) form.avatar = await upload(picture);
      // Sent only if the manager differs from the one the student had when the form was opened.
      if (manager?.id && manager.id !== server?.id) form.server_id = manager.id;
      return form;
    };
    if (from === 'edit_student' && id) {
      if (!(await complete())) return;
      // Read after the checks and right before the write, to merge with what is recorded by now
      // and not with what the form was opened with.
      const { student_info_dict: now = {} } = await getStudentsProfile({ student_id: id }, LOADING);
      // Read only after complete has run, because that is what puts an uploaded avatar and a new
      // manager on the form.
      const { avatar, server_id } = form;
      const given = { mobiles: [], ...student_info_dict };
      const whole = keepTheirs({ ...values, avatar }, given, now);
      const { mobiles } = form;
      // Rows are matched by their number. The typed rows come from the form, where blank ones are
      // already gone.
      whole.mobiles = keepTheirRows(mobiles, given.mobiles, now.mobiles, ({ mobile }) => mobile);
      // With both present, the age is worked out anew from the birthday, so that a merge cannot
      // leave the two in disagreement.
      if (whole.age && whole.birthday) whole.age = ageOf(whole);
      // Passing true keeps a required picture from failing here, as the first formOf has checked
      // it. If the merged values still give a message, the user's own form is sent instead.
      const theirs = formOf(fields, whole, true);
      await requestUpdateStudentData({
        ...(typeof theirs === 'string' ? form : theirs),
        server_id,
        id,
      });
      return goBack();
    }
    const send = async (record: StudentForm) => {
      if (isLead && salesman?.id) {
        // The lead request calls the channel source, so channel_name is taken out and passed on
        // under that name.
        const { channel_name: source, ...lead } = record;
        return requestCreateLeads({ ...lead, source, salesman_id: salesman.id, intention });
      }
      // A trial is created with the status suspect. The id goes along only if the form was opened
      // for a student who has one.
      const { student } = await requestCreateStudentData({
        ...record,
        ...(id && { id }),
        ...(isTrial && { status: 'suspect' }),
      });
      created.current = student;
    };
    // Put together before complete runs, so a new picture is in here as the picked file, not as an
    // uploaded key.
    const written: StudentForm = { ...filled, ...form };
    if (!(await sendOnce(written, send, complete))) return;
    if (isLead) {
      emit('refresh_leads_list');
      return goBack();
    }
    if (created.current?.id) goOn(created.current, isOnlyRegistered);
  });
}

/**
 * The loading sign is taken away on failure too, while the error still reaches the caller.
 */
async function upload(image: PickedMedia) {
  showLoading();
  try {
    return (await uploadSelectImage(image, 'jpeg')).key;
  } finally {
    hideLoading();
  }
}
