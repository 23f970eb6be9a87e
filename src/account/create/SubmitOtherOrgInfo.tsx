/*
 * Loads the questions for a newly founded org, shows a card of choices for each one that has
 * options, and sends the answers before switching to the org. The loaded reply is turned into
 * `asked`, which drives both the cards and the completeness check, so a question without options
 * neither appears nor blocks the submit. The picks are kept in `infos` under the question's key
 * until they are sent together.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { space } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { Choices } from '../../common/controls/Choices';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { changeLocalOrg } from '../../org/changeLocalOrg';
import {
  getFirstTrialOrgInfo,
  requestSubmitOtherOrgData,
  type TrialQuestion,
} from '../../org/OrgApi/newOrgs';
import { AgentSays } from './AgentSays';

/**
 * Fixes the order of the cards, whatever order the reply's keys come in.
 */
const ORDER: TrialQuestion[] = ['training_business_area', 'student_count', 'channel'];

/** Three questions about an org that has just been founded. Answering them leads into it. */
export default function SubmitOtherOrgInfo({ trial_application_id = 0 }) {
  const goBack = useGoBack();
  const questions = useLoad(getFirstTrialOrgInfo, { again: false });
  const [infos, setInfos] = useState<Partial<Record<TrialQuestion, string>>>({});
  // Returning an empty array makes flatMap drop a question. If two questions have options and the
  // third has an empty list, two cards remain; while no data is there, `asked` is empty.
  const asked = ORDER.flatMap((key) => {
    const { title = '', list = [] } = questions.data?.[key] ?? {};
    return list.length ? { key, title, options: list.map((name) => ({ id: name, name })) } : [];
  });

  const submit = useSubmit(async () => {
    // A single open question stops the submit with a toast, before anything is sent.
    if (asked.some(({ key }) => !infos[key])) return toast('您回答完后再提交~');
    const { org } = await requestSubmitOtherOrgData({ trial_application_id, infos });
    // Must follow the request, whose reply names the org to switch to. If the request throws, this
    // step is not reached.
    await changeLocalOrg(org?.id ?? 0);
  });

  return (
    <Page hideBack right={<HeaderButton title="切换机构" plain onPress={goBack} />}>
      <Loaded {...questions}>
        {() => (
          <Scroll>
            <AgentSays text="已提交试用申请。回答3个问题，以便我们为您提供更好的服务～" />
            {asked.map(({ key, title, options }) => (
              <Card key={key} title={title}>
                <Choices
                  options={options}
                  chosen={infos[key]}
                  onPress={(answer) => setInfos({ ...infos, [key]: answer })}
                />
              </Card>
            ))}
            <View style={styles.button}>
              <Button title="提交" onPress={submit} />
            </View>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  button: { paddingHorizontal: space.card, paddingTop: 12 },
});
