/*
 * Draws the card with which a school gets its company certified, in one of two forms. Without a
 * certification it asks for the company's name and requests one; with one under way it offers to
 * go on or to start over. The card keeps nothing but the typed name: results and choices go to the
 * owner through callbacks, and the form changes when the owner passes another certification.
 */
import FilePenLine from 'lucide-react-native/icons/file-pen-line';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ReadOnly } from '../../app/api';
import { color, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';
import { TextInput } from '../../app/TextInput';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { type Certification, requestGenerateContractCertification } from '../ContractApi';

/**
 * With read_only set, either form loses its controls: what remains is the title and, if there is
 * one, the company under certification.
 */
interface Props extends ReadOnly {
  /** One that is under way. */
  certification?: Certification;
  /**
   * Takes the whole answer, because the owner needs two things from it: the certification to show
   * and the address to open.
   */
  onBegin: (begun: Awaited<ReturnType<typeof requestGenerateContractCertification>>) => void;
  onGoOn: (certification: Certification) => void;
  /**
   * Has to end with the owner passing no certification any more; only then does the card return to
   * the field for the name.
   */
  onWithdraw: () => Promise<void>;
}

/** A school has its company certified before it can start contracts. */
export function CertificationCard({ certification, read_only, ...on }: Props) {
  // Lives in the card and not in the field, so a name typed before is still there after a
  // withdrawal and can be sent again at once.
  const [company_name, setName] = useState('');
  // An empty name ends in a toast, before any request. If the request throws, onBegin is not
  // called and the card stays as it was.
  const begin = useSubmit(async () => {
    if (!company_name) return toast('请输入公司名称');
    const org_id = getLocalOrg().id;
    on.onBegin(await requestGenerateContractCertification({ company_name, org_id }));
  });
  const withdraw = useSubmit(on.onWithdraw);
  return (
    <Scroll>
      <Card>
        <Picture icon={FilePenLine} />
        <Text style={styles.title}>{certification ? '当前认证中' : '在线签署合同'}</Text>
        {certification ? (
          <View style={styles.content}>
            <Text style={styles.company}>认证公司：{certification.company_name}</Text>
            {!read_only && (
              <>
                <Button title="继续认证" onPress={() => on.onGoOn(certification)} />
                <Button title="重新发起认证" kind="quiet" onPress={withdraw} />
              </>
            )}
          </View>
        ) : (
          !read_only && (
            <View style={styles.content}>
              <TextInput
                style={styles.input}
                value={company_name}
                onChangeText={setName}
                placeholder="输入公司全称，用于开通时认证"
                placeholderTextColor={color.hint}
                returnKeyType="done"
              />
              <Button title="立即申请" onPress={begin} />
            </View>
          )
        )}
      </Card>
    </Scroll>
  );
}

const styles = StyleSheet.create({
  title: { ...text.title, textAlign: 'center' },
  content: { marginTop: 16, gap: 12 },
  company: { ...text.body, textAlign: 'center', color: color.ink2 },
  input: {
    ...text.row,
    height: 48,
    paddingHorizontal: space.inside,
    borderRadius: 24,
    backgroundColor: color.bg,
  },
});
