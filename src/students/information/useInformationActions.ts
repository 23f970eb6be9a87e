/*
 * Builds the menus behind a student's phone number, bound WeChat user and linked WeChat Work
 * contact. Each handler is wrapped in useSubmit and waits for chooseAction, which is given the
 * entries as labels with the function that does the work. An entry that changes something on the
 * server calls the caller's reload afterwards, so the page takes its new state from there and
 * nothing is kept here.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { copyText } from '../../app/NativeUtils/files';
import { ask } from '../../common/ask';
import { callPhone } from '../../common/CommonUtils/callPhone';
import { chooseAction } from '../../common/choose';
import { useSubmit } from '../../common/form/useSubmit';
import { editWechatWorkContactLink, type WechatWorkContact } from '../../crm/WechatWorkApi';
import { wechatBindDelete } from '../StudentApi/binding';
import { setDefaultMobile } from '../StudentApi/record';

const UNBIND = '取消绑定';
const UNLINK = '取消关联';

/** What can be done with a student's numbers, and with the parents who follow them. */
export function useInformationActions(
  student_id: number,
  reload: (query?: undefined, loading?: boolean) => void,
) {
  return {
    openMobile: useSubmit(async (mobile: string, default_mobile?: string) => {
      // Needs a known default that differs from this number. With 138 as the default, 139 gets the
      // entry and 138 doesn't; without a default no number gets it, since spreading false adds
      // nothing.
      const canBecome = !!default_mobile && mobile !== default_mobile;
      await chooseAction({
        拨打: () => callPhone(mobile),
        复制手机号() {
          copyText(mobile, '复制成功');
        },
        ...(canBecome && {
          async 设为默认手机号() {
            await setDefaultMobile({ student_id, default_mobile: mobile });
            reload();
          },
        }),
      });
    }),
    openSubscriber: useSubmit(async (student_agent_id: number) => {
      async function unbind() {
        const question = '确定删除此绑定的微信？删除后此微信用户无法查看学员情况和接受微信通知';
        // Declining ends it before the request, so neither the toast nor the reload follows.
        if (!(await ask(question))) return;
        await wechatBindDelete({ student_id, student_agent_id });
        toast('学员绑定的微信已删除');
        reload(undefined, false);
      }
      await chooseAction({ [UNBIND]: unbind }, { destructive: UNBIND });
    }),
    openContact: useSubmit(async ({ contact }: WechatWorkContact) => {
      async function unlink() {
        if (!(await ask('确定取消关联'))) return;
        const external_userid = contact?.external_userid ?? '';
        await editWechatWorkContactLink({ student_id, external_userid, link: false });
        reload(undefined, false);
      }
      await chooseAction({ [UNLINK]: unlink }, { destructive: UNLINK });
    }),
  };
}
