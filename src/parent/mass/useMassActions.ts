/*
 * Builds the actions of a message's detail page: a menu, sending anew, and a reminder to those who
 * haven't read it. The menu is put together from the copy already loaded, but its actions fetch
 * the latest state before they open a form or delete, because a waiting message may go out in the
 * meantime. Without a fresh copy they stop quietly.
 */
import { useNavigation } from '@react-navigation/native';
import { emit } from '../../app/events';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { ask, tell } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import { useSubmit } from '../../common/form/useSubmit';
import type { WechatMass, WechatMassStudent } from './WechatMass';
import { deletedWechatMass, resendWechatMass } from './WechatMassApi';

interface Detail {
  first?: { mass: WechatMass };
  /** What the school holds now: a form begins with it. */
  latest: () => Promise<{ mass: WechatMass } | undefined>;
  reload: (query?: undefined, loading?: boolean) => void;
}

/** What can be done with a message to many parents. */
export function useMassActions({ first, latest, reload }: Detail) {
  const navigation = useNavigation();
  const goBack = useGoBack();

  async function edit() {
    const fresh = await latest();
    if (fresh) jumpPage(navigation, 'wechat_mass_create_edit', { edit_params: fresh.mass });
  }
  async function sendAgain() {
    const fresh = await latest();
    if (!fresh) return;
    // Dropping the id makes the form start a new message; `edit` above leaves it in, so the same
    // message is changed.
    const { id, read_only, ...mass } = fresh.mass;
    // If read_only is falsy, spreading it adds nothing and the old receivers stay.
    const receivers = read_only && { classes: [], students: [] }; // they may be nobody whom this user writes to
    jumpPage(navigation, 'wechat_mass_create_edit', { edit_params: { ...mass, ...receivers } });
  }
  const editContent = () =>
    chooseAction(
      {
        async 继续() {
          const fresh = await latest();
          if (fresh) jumpPage(navigation, 'wechat_mass_edit_content', fresh.mass);
        },
      },
      { title: '当前通知已发送，收到通知的学生可能不会留意到你当前的修改' },
    );

  const remove = useSubmit(async () => {
    const fresh = await latest(); // it may have gone out since
    if (!fresh) return;
    const { id, first_send } = fresh.mass;
    const question = '通知已发送，删除后用户点击消息看到的内容为空，确认删除？';
    // A message that hasn't gone out is deleted without a question.
    if (first_send && !(await ask(question))) return;
    await deletedWechatMass(id);
    emit('refreshWechatNotifyList');
    // A sent message keeps its page, which reloads to show the deletion; a waiting one has its
    // page closed.
    if (first_send) reload();
    else goBack();
    toast('已删除');
  });

  async function openMenu() {
    const mass = first?.mass;
    if (!mass) return;
    await chooseAction({
      ...(!mass.read_only && {
        ...(mass.first_send ? { 修改内容: editContent } : { 重新编辑: edit }),
        删除本次群发: remove,
      }),
      再发一次: sendAgain,
    });
  }

  /** Whoever isn't bound gets nothing this time either. */
  const resend = useSubmit(async (unread: WechatMassStudent[]) => {
    if (!first) return;
    await resendWechatMass(first.mass.id);
    reload(undefined, false);
    // Only an explicit false counts as unreached: of true, undefined and false, two are reported.
    const reached = unread.filter(({ bind_wechat }) => bind_wechat !== false);
    await tell(`已重新发送给${reached.length}名学员`);
  });

  return { openMenu, sendAgain, resend };
}
