/*
 * Collects the details of a new org, or of a campus under a parent, and sends them. The props
 * decide which fields exist, and that one list drives the cards and the path of the return key.
 * All typed text sits in one state object, already cleaned, which the submit reads. A campus ends
 * by going back, while an org of one's own leads on to the questions about it.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { space } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Button } from '../../common/controls/Button';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { FormNote } from '../../common/form/FormNote';
import { useSubmit } from '../../common/form/useSubmit';
import { requestCreateOrgToRegion, requestCreateOrgTrial } from '../../org/OrgApi/newOrgs';
import { readProfile, saveProfile } from '../UserProfile';
import { FoundingPage } from './FoundingPage';
import { type Field, fields, NOTHING_TYPED } from './fields';
import { openQuestions } from './openQuestions';

interface Props {
  /** A campus under a headquarters or a region, not an org of one's own. */
  is_region?: boolean;
  /**
   * Only sent for a campus; 0 if the caller gives none.
   */
  parent_id?: number;
  /** Its staff are those of its parent, its principal too. */
  share_staff?: boolean;
}

/** Founds an org, or a campus under one. */
export default function CreateOrg({ is_region, parent_id = 0, share_staff }: Props) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const [typed, setTyped] = useState(NOTHING_TYPED);
  // The mounted inputs by field name, so that the return key can focus the next one. Changing it
  // causes no render.
  const inputs = useRef<Partial<Record<Field, TextInputInstance | null>>>({});

  // An own org asks for these three, an invitation code and the user's name. A campus asks for the
  // three plus its principal's name and mobile, or for the three alone if staff is shared.
  const ofOrg: Field[] = ['name', 'tel', 'address'];
  const ofPerson: Field[] = [];
  if (!is_region) {
    ofOrg.push('invitation_code');
    ofPerson.push('user_name');
  } else if (!share_staff) {
    ofPerson.push('user_name', 'mobile');
  }
  // This must stay the order on the screen, because the return key follows it.
  const all = [...ofOrg, ...ofPerson];

  const confirmApply = useSubmit(async () => {
    const { name, tel, address, invitation_code, user_name, mobile } = typed;
    const infos = { name, tel, address };
    // Every check comes before the first request, so an incomplete form leaves the server
    // untouched and the typed text in place.
    if (!name || !tel || !address) return toast('请填写完整的信息');

    if (is_region) {
      if (!share_staff && !(user_name && mobile)) return toast('请填写校长信息');
      // With shared staff the keys are left out altogether instead of being sent empty.
      const principal = share_staff ? {} : { user_name, mobile };
      await requestCreateOrgToRegion({ parent_id, ...infos, ...principal });
      return goBack();
    }

    if (!user_name) return toast('请填写完整的信息');
    // An untouched invitation code becomes undefined, which JSON drops from the body.
    const { trial_application_id } = await requestCreateOrgTrial({
      infos,
      name: user_name,
      invitation_code: invitation_code || undefined,
    });
    // Without an id there is nothing to attach the answers to, so the form stays and the org isn't
    // counted.
    if (!trial_application_id) return;
    openQuestions(navigation, trial_application_id);
    const profile = readProfile();
    // The stored profile is updated by hand to take in the new org; a missing count starts from 0,
    // so it becomes 1.
    saveProfile({ ...profile, org_count: (profile.org_count ?? 0) + 1 });
  });

  /** The return key leads from one to the next, and from the last one sends the form. */
  const row = (field: Field) => {
    // A field without a cleaner of its own keeps the text as typed; the rest of its entry goes to
    // the row as props.
    const { clean = (text: string) => text, ...look } = fields[field];
    // After the last field the index runs past the end and gives undefined, which makes the return
    // key submit instead of moving on.
    const next = all[all.indexOf(field) + 1];
    return (
      <FieldRow
        key={field}
        ref={(input) => {
          inputs.current[field] = input;
        }}
        {...look}
        value={typed[field]}
        onChange={(text) => setTyped((old) => ({ ...old, [field]: clean(text) }))}
        returnKeyType="next"
        onSubmitEditing={next ? () => inputs.current[next]?.focus() : confirmApply}
      />
    );
  };

  return (
    <FoundingPage title="创建新机构">
      <Rows>{ofOrg.map(row)}</Rows>
      {ofPerson.length > 0 && (
        <>
          <FormNote>{is_region ? '校长信息' : '个人信息'}</FormNote>
          <Rows>{ofPerson.map(row)}</Rows>
        </>
      )}
      <View style={styles.button}>
        <Button title={is_region ? '创建校区' : '提交申请'} onPress={confirmApply} />
      </View>
    </FoundingPage>
  );
}

const styles = StyleSheet.create({
  button: { paddingHorizontal: space.card, paddingTop: 12 },
});
