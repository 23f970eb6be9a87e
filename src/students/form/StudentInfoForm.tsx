import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { color, space, text } from '../../app/look';
import { hideLoading, showLoading, toast } from '../../app/NativeUtils/feedback';
import type { PickedMedia } from '../../app/NativeUtils/Native';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { jumpPage, layPages, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { selectUploadImage, uploadSelectImage } from '../../common/attachments/ImageUploadUtils';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { Avatar } from '../../common/controls/Avatar';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getStudentCustomFields } from '../../org/OrgApi/fields';
import type { Student } from '../Student';
import type { StudentManager } from '../StudentApi/choices';
import {
  requestCheckConflictByMobiles,
  requestCheckConflictByName,
  requestCreateStudentData,
  requestUpdateStudentData,
  type StudentValues,
} from '../StudentApi/record';
import { formOf } from './formOf';
import { MobilesCard } from './MobilesCard';
import { SameNameModal } from './SameNameModal';
import { StudentField } from './StudentField';

/** What the form is for: a new student, a change, or the rest of a record that an order began. */
const TITLES = {
  register_student: '登记学员',
  edit_student: '编辑学员',
  perfect_student_to_bind_card: '完善学员信息',
  perfect_student_to_buy_card: '关联学员报名',
};

interface Props {
  from: keyof typeof TITLES;
  student?: Partial<Student>;
  student_info_dict?: StudentValues;
  /** What the record is completed for. */
  card_item?: object;
  student_order_id?: number;
  student_order?: object;
}

/** A student's record, with whatever the org asks for. */
export default function StudentInfoForm({
  from,
  student = {},
  student_info_dict,
  ...order
}: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  const fields = useLoad((loading) => getStudentCustomFields({}, loading));
  const [values, setValues] = useState<StudentValues>(() => ({
    ...student_info_dict,
    mobiles: student_info_dict?.mobiles?.length
      ? student_info_dict.mobiles
      : [{ relation: '母亲', mobile: '' }],
  }));
  const [picture, setPicture] = useState<PickedMedia>();
  const [manager, setManager] = useState<Partial<StudentManager> | undefined>(student.server);
  const [known, setKnown] = useState('');
  const { id } = student;
  const change = (changed: StudentValues) => setValues((before) => ({ ...before, ...changed }));

  /** Tells whose number it is already. That never keeps anybody from saving. */
  async function checkMobiles(rows: { mobile: string }[]) {
    const mobiles = rows.flatMap(({ mobile }) => mobile || []);
    if (!mobiles.length) return setKnown('');
    const params = { mobiles, ...(id && { exclude_student_id: id }) };
    const { students = [] } = await requestCheckConflictByMobiles(params);
    const names = students.map(
      ({ student: { name }, follower_name }) =>
        `${name ? `${name}，跟进人：` : ''}${follower_name || '无'}`,
    );
    setKnown(names.length ? `已存在此手机号的学员（${names.join('；')}）` : '');
  }

  async function upload(image: PickedMedia) {
    showLoading();
    try {
      return (await uploadSelectImage(image, 'jpeg')).key;
    } finally {
      hideLoading();
    }
  }

  /** Neither the form nor what it was opened from is on the way back from a new student. */
  function goOn(fresh: Student, isOnlyRegistered: boolean) {
    const detail = { name: 'student_detail', params: { student_id: fresh.id } } as const;
    const enrol = { name: 'create_student_order', params: { student: fresh } } as const;
    if (from === 'register_student') {
      return layPages(navigation, 2, detail, ...(isOnlyRegistered ? [] : [enrol]));
    }
    if (from === 'perfect_student_to_buy_card') {
      const params = { student: fresh, bind_student_order: order.student_order };
      return layPages(navigation, 1, { name: 'create_student_order', params });
    }
    const { card_item, student_order_id } = order;
    const params = { student: fresh, card_item, student_order_id };
    layPages(navigation, 1, { name: 'student_relation_student_order', params });
  }

  const submit = useSubmit(async (isOnlyRegistered: boolean) => {
    Keyboard.dismiss();
    const { fixed_fields = [], variable_fields = [] } = fields.data ?? {};
    const form = formOf([...fixed_fields, ...variable_fields], values, !!picture);
    if (typeof form === 'string') return toast(form);

    const named = { name: form.name, ...(id && { student_id: id }) };
    const { students = [] } = await requestCheckConflictByName(named);
    if (students.length) return void openModal(SameNameModal, { students });

    if (picture) form.avatar = await upload(picture);
    if (manager?.id) form.server_id = manager.id;
    if (from === 'edit_student' && id) {
      await requestUpdateStudentData({ ...form, id });
      return goBack();
    }
    const { student: fresh } = await requestCreateStudentData({ ...form, ...(id && { id }) });
    if (fresh?.id) goOn(fresh, isOnlyRegistered);
  });

  const isEdit = from === 'edit_student';
  const seesAll = !getLocalOrg().admin_scope?.startsWith('subset');
  return (
    <Page
      title={TITLES[from]}
      right={isEdit && fields.data && <HeaderButton title="提交" onPress={() => submit(false)} />}
    >
      <Loaded {...fields}>
        {({ fixed_fields = [], variable_fields = [] }) => {
          const asks = (key: string) => fixed_fields.find(({ refer_key }) => refer_key === key);
          return (
            <>
              <Scroll>
                <Rows>
                  {asks('avatar') && (
                    <PickedRow
                      label="头像"
                      required={asks('avatar')?.required}
                      onPress={async () => setPicture(await selectUploadImage('选取头像照片'))}
                    >
                      <Avatar size={40} uri={picture?.path ?? values.avatar_uri} />
                    </PickedRow>
                  )}
                  {asks('name') && (
                    <FieldRow
                      label="姓名"
                      required
                      placeholder="请输入姓名(必填)"
                      value={values.name ?? ''}
                      onChange={(name) => change({ name })}
                    />
                  )}
                </Rows>
                {asks('mobiles') && (
                  <MobilesCard
                    mobiles={values.mobiles ?? []}
                    onChange={(mobiles) => change({ mobiles })}
                    onSettled={checkMobiles}
                  />
                )}
                {!!known && <Text style={styles.known}>{known}</Text>}
                {variable_fields.length > 0 && (
                  <Rows>
                    {variable_fields.map((field) => (
                      <StudentField
                        key={field.refer_key}
                        field={field}
                        values={values}
                        onChange={change}
                      />
                    ))}
                  </Rows>
                )}
                {seesAll && (
                  <Rows>
                    <PickedRow
                      label="学管师"
                      placeholder="从教务中选择"
                      value={manager && getUserNameStr(manager)}
                      onPress={() =>
                        jumpPage(navigation, 'sel_student_manager', {
                          sel_student_server: manager,
                          selectServer: setManager,
                        })
                      }
                    />
                  </Rows>
                )}
              </Scroll>
              {!isEdit && (
                <BottomBar>
                  {from === 'register_student' && (
                    <Button kind="secondary" title="仅登记" onPress={() => submit(true)} />
                  )}
                  <Button title="提交并继续" onPress={() => submit(false)} />
                </BottomBar>
              )}
            </>
          );
        }}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  known: { ...text.state, paddingHorizontal: space.text, paddingBottom: 12, color: color.absent },
});
