/*
 * Loads the field definitions that fit the entry the form was opened from, keeps what is typed in
 * one values object, and hands definitions and values together to the save hook when a button is
 * pressed. The picked picture, the manager and the lead's own data are held beside the values,
 * because the save treats each of them in its own way. While the form is being filled in, the
 * numbers are looked up among other students, and the outcome is only a line of text. Editing
 * submits from the header, the other entries from the bar at the bottom.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { color, space, text } from '../../app/look';
import type { PickedMedia } from '../../app/NativeUtils/Native';
import { getLocalOrg, getLocalStaff } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { selectUploadImage } from '../../common/attachments/ImageUploadUtils';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { Avatar } from '../../common/controls/Avatar';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getStudentCustomFields } from '../../resources/FieldApi';
import type { StudentManager } from '../StudentApi/choices';
import { requestCheckConflictByMobiles, type StudentValues } from '../StudentApi/record';
import { LeadRows } from './LeadRows';
import { MobilesCard } from './MobilesCard';
import { type Filled, type RecordFormProps, TITLES } from './RecordForm';
import { StudentField } from './StudentField';
import { useSaveRecord } from './useSaveRecord';

/** A student's record, with whatever the org asks for. */
export default function StudentInfoForm(props: RecordFormProps) {
  const { from, student = {}, student_info_dict } = props;
  const navigation = useNavigation();
  const isLead = from === 'register_student_to_create_leads';
  // Leads and trials both ask for their fields with create_leads: 1; the other entries send no
  // parameter at all.
  const isInterested = isLead || from === 'register_student_to_crm_trial';
  const fields = useLoad(
    (loading) => getStudentCustomFields(isInterested ? { create_leads: 1 } : {}, loading),
    { again: false },
  );
  // The initializer runs on the first render only, so a later render cannot overwrite what was
  // typed. An empty list of mobiles counts as none: one blank row is put in, to have something to
  // type into, and formOf drops it again if it stays blank.
  const [values, setValues] = useState<StudentValues>(() => ({
    ...student_info_dict,
    mobiles: student_info_dict?.mobiles?.length
      ? student_info_dict.mobiles
      : [{ relation: '母亲', mobile: '' }],
  }));
  // Only the local file until the record is saved, when it is uploaded. Its path is shown before
  // the avatar the student already has.
  const [picture, setPicture] = useState<PickedMedia>();
  // Starts as the manager the student has now. If nobody else is picked, the save finds the same
  // id and sends no server_id.
  const [manager, setManager] = useState<Partial<StudentManager> | undefined>(student.server);
  // A lead starts with the logged-in staff member as its salesman, provided both id and name are
  // known. For other entries this stays empty, and spreading it into the submitted data adds
  // nothing.
  const [lead, setLead] = useState<Pick<Filled, 'salesman' | 'intention'>>(() => {
    const { user_id: id, name } = getLocalStaff();
    return isLead && id && name ? { salesman: { id, name } } : {};
  });
  const [known, setKnown] = useState('');
  /** The numbers that were checked last: what is known of others comes too late. */
  const checked = useRef<string[]>([]);
  const { id } = student;
  // Merges into the newest state instead of the rendered values, so two changes made before the
  // next render, say a name and then the mobiles, are both kept.
  const change = (changed: StudentValues) => setValues((before) => ({ ...before, ...changed }));

  /** Tells whose number it is already. That never keeps anybody from saving. */
  async function checkMobiles(rows: { mobile: string }[]) {
    // Blank rows fall out here, as flatMap flattens the empty array to nothing: rows with '' and
    // '137' give ['137'].
    const mobiles = rows.flatMap(({ mobile }) => mobile || []);
    // Set before the early return as well as before the request, so that clearing the last number
    // also makes an answer still under way out of date.
    checked.current = mobiles;
    if (!mobiles.length) return setKnown('');
    // A student who is already recorded is left out of the search, or their own number would be
    // reported as taken. A new one has no id, and then the key is not sent.
    const params = { mobiles, ...(id && { exclude_student_id: id }) };
    const { students = [] } = await requestCheckConflictByMobiles(params);
    // Compares the arrays themselves, not their contents. Every call makes a new one, so only the
    // answer to the latest call gets past this line, even if the same numbers were asked for
    // twice.
    if (checked.current !== mobiles) return;
    // A student 小远 followed by 思思 reads 小远，跟进人：思思. Without a name only the follower is left, and
    // without a follower 无 stands in.
    const names = students.map(
      ({ student: { name }, follower_name }) =>
        `${name ? `${name}，跟进人：` : ''}${follower_name || '无'}`,
    );
    setKnown(names.length ? `已存在此手机号的学员（${names.join('；')}）` : '');
  }

  const { admin_scope } = getLocalOrg();
  // Just these two scopes hide the manager row; a scope that is missing or different shows it.
  const seesAll = admin_scope !== 'subset_students' && admin_scope !== 'subset_courses';
  const save = useSaveRecord(props);
  const submit = (isOnlyRegistered: boolean) => {
    // Fixed fields go before variable ones, and formOf stops at the first problem, so this order
    // decides which message is seen first.
    const { fixed_fields = [], variable_fields = [] } = fields.data ?? {};
    const all = [...fixed_fields, ...variable_fields];
    // Where the row is hidden the manager is dropped here too, so the save cannot send one the
    // user never saw.
    const chosen = { picture, manager: seesAll ? manager : undefined, ...lead };
    return save({ fields: all, values, ...chosen }, isOnlyRegistered);
  };

  const isEdit = from === 'edit_student';
  return (
    <Page
      dropsTyped
      title={TITLES[from]}
      right={isEdit && fields.data && <HeaderButton title="提交" onPress={() => submit(false)} />}
    >
      <Loaded {...fields}>
        {({ fixed_fields = [], variable_fields = [] }) => {
          // Gives the definition of a fixed field, or undefined if the org does not ask for it,
          // which hides its row. The avatar and the mobiles also take their required mark from it.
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
                    required={asks('mobiles')?.required}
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
                {isLead && (
                  <LeadRows {...lead} onChange={(changed) => setLead({ ...lead, ...changed })} />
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
