/*
 * Takes a name for the user in one org and then makes that org the current one. Typing fills
 * `name`, and the button runs confirmApply, which sends the name and switches the org in that
 * order. If the server refuses, its message appears as a toast and the page stays with the typed
 * name, ready for another try.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { Button } from '../../common/controls/Button';
import { useSubmit } from '../../common/form/useSubmit';
import { changeLocalOrg } from '../../org/changeLocalOrg';
import { requestSetStaffInfo } from '../../org/OrgApi/staff';
import { EntryPage } from '../EntryPage';

interface Props {
  dest_org_id?: number;
  org_name?: string;
}

/** Asks for the name that the staff of an org will know the user by, then enters the org. */
export default function SetStaffName({ dest_org_id = 0, org_name = '' }: Props) {
  const [name, setName] = useState('');

  const confirmApply = useSubmit(async () => {
    // An empty name ends here, before a request is made.
    if (!name) return toast('请输入昵称');
    // Has to succeed before the switch: a refusal throws at this await, so changeLocalOrg isn't
    // reached and the user doesn't enter the org without a name.
    await requestSetStaffInfo({ org_id: dest_org_id, name });
    await changeLocalOrg(dest_org_id);
  });

  return (
    <EntryPage title="设置我的名字">
      <Text style={text.small}>{`用于我在「${org_name}」的称呼`}</Text>
      <View style={styles.form}>
        <TextInput
          style={styles.field}
          value={name}
          onChangeText={setName}
          placeholder="请输入昵称"
          placeholderTextColor={color.hint}
          returnKeyType="done"
          autoCorrect={false}
        />
        <Button title="提交并加入" onPress={confirmApply} />
      </View>
    </EntryPage>
  );
}

const styles = StyleSheet.create({
  form: { marginTop: 24, gap: 24 },
  field: {
    ...text.row,
    height: 48,
    paddingHorizontal: 20,
    borderRadius: 24,
    backgroundColor: color.ring, // `bg` is lost on the mist
  },
});
