/*
 * Lets staff pick one SMS template for a student's card and send it to the parents. The templates
 * are loaded for that card, the pick is kept as a name, and sending passes this name and the
 * card's id to the server. After a successful send the page says so and closes.
 */
import Inbox from 'lucide-react-native/icons/inbox';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, space, text } from '../../app/look';
import { openWechatService } from '../../app/NativeUtils/device';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  requestNotifyTemplatesCardRenew,
  requestSendStudentCardNotify,
} from '../../org/OrgApi/renewals';

/** Reminds a student's parents by SMS that a card runs out. */
export default function SendRemainNotify({ student_card_id = 0 }: { student_card_id?: number }) {
  const goBack = useGoBack();
  const loaded = useLoad(() => requestNotifyTemplatesCardRenew(student_card_id), { again: false });
  // Holds the template's name rather than its code, since the name is what gets sent. Empty means
  // that nothing is chosen yet.
  const [notify_name, choose] = useState('');

  // The toast and going back wait for the request, so a failed one leaves the page open with the
  // choice intact.
  const send = useSubmit(async () => {
    // The send button also shows when the card has no templates; this check then stops the
    // request, as nothing can have been chosen.
    if (!notify_name) return toast('请选择短信模板');
    await requestSendStudentCardNotify({ notify_name, student_card_id });
    toast('续费短信发送成功');
    goBack();
  });

  // Each press replaces the chosen name, so one template is picked at a time, although the rows
  // are drawn with `several`. Rows are matched by name, so two templates with the same name would
  // both look chosen.
  return (
    <Page right={loaded.data && <HeaderButton title="发送" onPress={send} />}>
      <Loaded {...loaded}>
        {({ templates = [] }) =>
          templates.length ? (
            <Scroll>
              <FormNote>选择合适短信</FormNote>
              <Rows>
                {templates.map(({ template_code, name, title, content }) => (
                  <OptionRow
                    key={template_code}
                    several
                    name={title}
                    note={content}
                    chosen={name === notify_name}
                    onPress={() => choose(name)}
                  />
                ))}
              </Rows>
              <CustomButton style={styles.more} hideShadowView onPress={() => openWechatService()}>
                <Text style={text.small}>
                  想用其他模板,可在<Text style={styles.link}>《意见反馈》说明情况</Text>
                </Text>
                <Arrow color={color.blue} />
              </CustomButton>
            </Scroll>
          ) : (
            <Picture icon={Inbox} text="暂无续费课卡短信模板" />
          )
        }
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  more: {
    minHeight: 44,
    paddingHorizontal: space.text,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
  },
  link: { color: color.blue },
});
