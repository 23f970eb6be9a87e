/*
 * Edits a smart form, whether it's new or already exists. A new one first loads the default fields
 * and then uses the same editor as an existing one. The editor keeps texts and follower in state,
 * attachments in a ref'd component and fields in useFormFields, and brings them together when the
 * user submits. sentOf turns such a record into what the server takes. Before an existing form is
 * updated, its current record is fetched again, so that the changes can be merged with it.
 */
import { pickBy } from 'es-toolkit';
import { useRef, useState } from 'react';
import { LOADING } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import {
  CommonEditAttachmentsView,
  imageType,
} from '../../common/attachments/CommonEditAttachmentsView';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { removeLocalAttachments } from '../../common/attachments/removeLocalAttachments';
import { getServerSubmitFieldArrayByShowFieldArray } from '../../common/CommonUtils/customFields';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import type { CustomFieldDef } from '../../common/CustomFieldDef';
import { choose } from '../../common/choose';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { FormNote } from '../../common/form/FormNote';
import { keepTheirs } from '../../common/form/keepTheirs';
import { LongText } from '../../common/form/LongText';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { LoadedPage } from '../../common/load/LoadedPage';
import { useLoad } from '../../common/load/useLoad';
import { getSmartFormDefaultFields } from '../../resources/fields/CustomFieldApi';
import { FormFields } from '../../resources/fields/FormFields';
import { useFormFields } from '../../resources/fields/useFormFields';
import {
  createSmartFormV2,
  getSmartFormDetail,
  updateSmartFormV2,
  type WrittenSmartForm,
} from '../CrmApi/smartForms';
import { SelectSalesmanModal } from '../SelectSalesmanModal';
import type { SmartForm } from './SmartForm';

/** Puts a form together that brings leads, or changes one. */
export default function CreateOrUpdateSmartForm({ smart_form }: { smart_form?: SmartForm }) {
  // The id decides: a record without one is treated as new, even if it is passed in.
  return smart_form?.id ? <Form smart_form={smart_form} /> : <NewForm />;
}

const NEW = '增加智能表单';

/** Without the fields that every form has, its leads would have neither a name nor a number. */
function NewForm() {
  const defaults = useLoad(() => getSmartFormDefaultFields({ used_by: 'smart_form' }), {
    again: false,
  });
  // Form copies its starting values into state when it mounts, so it must not be drawn before the
  // default fields are there.
  return (
    <LoadedPage title={NEW} {...defaults}>
      {({ list }) => <Form smart_form={{ fields: list }} />}
    </LoadedPage>
  );
}

/**
 * The order counts: chooseFollower and the row that shows the choice use the positions, 0 for
 * whoever shares the code and 1 for a fixed adviser.
 */
const FOLLOWERS = ['分享二维码的课程顾问', '指定课程顾问'];

/** Whether a name has to be given can always be changed. */
const openName = (field: CustomFieldDef) =>
  field.refer_key === 'name' ? { ...field, required_changeable: true } : field;

/**
 * Exactly one of default_salesman_id and share_qr_code_as_follower is sent. The title always goes
 * along, but empty texts and lists are left out: { title: 'A', description: '' } becomes { title:
 * 'A', share_qr_code_as_follower: true }.
 */
const sentOf = ({ title = '', salesman, ...form }: Partial<SmartForm>): WrittenSmartForm => ({
  title,
  ...(salesman?.id ? { default_salesman_id: salesman.id } : { share_qr_code_as_follower: true }),
  ...pickBy(
    {
      description: form.description ?? '',
      default_tag: form.default_tag ?? '',
      attachments: getParamsAttachments(form.attachments ?? []) ?? [],
      fields: getServerSubmitFieldArrayByShowFieldArray(form.fields) ?? [],
    },
    ({ length }) => length > 0,
  ),
});

/**
 * The prop stays the record as it was when editing began. submit needs it unchanged to tell what
 * the user has altered.
 */
function Form({ smart_form: form }: { smart_form: Partial<SmartForm> }) {
  const goBack = useGoBack();
  const openModal = useModal();
  // Attachments aren't in this component's state: the editor holds them, and submit reads them
  // through this ref.
  const editor = useRef<AttachmentsEditor>(null);
  const [title, setTitle] = useState(form.title ?? '');
  const [description, setDescription] = useState(form.description ?? '');
  const [default_tag, setTag] = useState(form.default_tag ?? '');
  // Kept apart from the adviser, so that switching to the sharer and back brings the earlier
  // choice back. submit passes the adviser on only while this is true.
  const [isFixed, setFixed] = useState(!!form.salesman?.id);
  const [salesman, setSalesman] = useState(form.salesman?.id ? form.salesman : undefined);
  const asked = useFormFields('create_smart_form', form.fields?.map(openName));

  async function chooseFollower() {
    const place = await choose(FOLLOWERS);
    // A negative place means that nothing was chosen, and the setting stays.
    if (place >= 0) setFixed(place === 1);
  }
  async function chooseSalesman() {
    const chosen = await openModal(SelectSalesmanModal, {
      title: '选择课程顾问',
      selStudentSalesman: salesman,
    });
    if (chosen) setSalesman(chosen);
  }

  const submit = useSubmit(async () => {
    // These checks run in order and each ends the submission before any request is made, so an
    // empty title is reported before a missing adviser.
    if (!title) return toast('请输入活动标题');
    if (isFixed && !salesman) return toast('请选择课程顾问');
    const items = editor.current?.getAttachments() ?? [];
    const { fields } = asked;
    // This has to come before sentOf, which would just leave out attachments or fields that can't
    // be converted, and the form would be sent without them.
    if (!getParamsAttachments(items) || !getServerSubmitFieldArrayByShowFieldArray(fields)) return;
    const written = sentOf({
      title,
      description,
      default_tag,
      salesman: isFixed ? salesman : undefined,
      attachments: items,
      fields,
    });
    if (form.id) {
      const { id: smart_form_id } = form;
      // The record may have changed while it was being edited, so three versions go into the
      // merge: what the user wrote, what editing began with and what the server has now. All pass
      // through sentOf, which gives them the same shape to be compared in. If the answer has no
      // form, the one from the beginning takes its place.
      const { smart_form: now = form } = await getSmartFormDetail({ smart_form_id }, LOADING);
      await updateSmartFormV2({ ...keepTheirs(written, sentOf(form), sentOf(now)), smart_form_id });
    } else await createSmartFormV2(written);
    // Reached only after the request has succeeded. If it throws, the attachments are still there
    // and the page stays open for another try.
    removeLocalAttachments(items);
    goBack();
  });

  return (
    <Page
      dropsTyped
      title={form.id ? '编辑智能表单' : NEW}
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        <Rows>
          <FieldRow label="标题" value={title} onChange={setTitle} placeholder="输入活动标题" />
        </Rows>
        <FormNote>介绍（可选）</FormNote>
        <LongText
          placeholder="向家长/学生介绍此次报名的目的"
          value={description}
          onChange={setDescription}
        >
          <CommonEditAttachmentsView
            ref={editor}
            attachments={form.attachments}
            supportSelectTypes={[imageType]}
          />
        </LongText>
        <FormNote>收集的信息</FormNote>
        <FormFields {...asked} />
        <FormNote>生成线索</FormNote>
        <Rows>
          <PickedRow
            label="新线索分配给"
            value={FOLLOWERS[isFixed ? 1 : 0]}
            onPress={chooseFollower}
          />
          {isFixed && (
            <PickedRow
              label="课程顾问"
              value={getUserNameStr(salesman)}
              placeholder="选择课程顾问"
              onPress={chooseSalesman}
            />
          )}
          <FieldRow
            label="线索标签"
            value={default_tag}
            onChange={setTag}
            placeholder="请输入标签"
          />
        </Rows>
      </Scroll>
    </Page>
  );
}
