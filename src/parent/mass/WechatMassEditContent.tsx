/*
 * Shows a form filled with a message's text and attachments, and on submit writes the corrected
 * version back. The incoming props serve twice: they fill the inputs, and they are the starting
 * point handed to the merge, next to the user's version and the one just fetched. After a save the
 * list is told to refresh and the page closes.
 */
import { LOADING } from '../../app/api';
import { emit } from '../../app/events';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { CancelButton } from '../../common/controls/CancelButton';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { keepTheirs } from '../../common/form/keepTheirs';
import { Scroll } from '../../common/form/Scroll';
import { noteOf, usePicturedNote } from '../../common/form/usePicturedNote';
import { useSubmit } from '../../common/form/useSubmit';
import { MassText } from './MassText';
import type { WechatMass } from './WechatMass';
import { getOrgWechatMass, updateContentWechatMass } from './WechatMassApi';

type Props = Partial<WechatMass> & { wechat_mass_id?: number };

const fieldsOf = (mass: Partial<WechatMass>) => ({
  content: mass.content ?? '',
  attachments: noteOf(mass).attachments,
});

/** Corrects what parents have got already. */
export default function WechatMassEditContent({ id, wechat_mass_id, ...mass }: Props) {
  // The menu passes a whole mass, so `id` is set; a route given just `wechat_mass_id` works too.
  const mass_id = id || wechat_mass_id || 0;
  const goBack = useGoBack();
  const written = usePicturedNote({ note: mass.content, attachments: mass.attachments });

  const submit = useSubmit(async () => {
    const { value: content } = written.input;
    if (!content.trim()) return toast('请输入内容');
    const isSent = await written.save(async ({ attachments }) => {
      // Fetched at submit time, since the props may be older than what the server now holds.
      const { wechat_mass: now } = await getOrgWechatMass(mass_id, LOADING);
      const whole = keepTheirs({ content, attachments }, fieldsOf(mass), fieldsOf(now));
      return updateContentWechatMass({ ...whole, wechat_mass_id: mass_id });
    });
    // A falsy result leaves the page open with what was typed.
    if (!isSent) return;
    emit('refreshWechatNotifyList');
    goBack();
    toast('提交成功');
  });

  return (
    <Page dropsTyped left={<CancelButton />} right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <MassText {...written.input} />
      </Scroll>
    </Page>
  );
}
