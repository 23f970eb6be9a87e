/*
 * Supplies the handlers behind what a user can do with one smart form. The caller passes in the
 * loaded detail together with `reload` and `latest`, and gets back `preview`, `showCode` and
 * `openMenu`; the other actions are reached through the menu, whose choices come from the detail's
 * `view_config.menu`. A status change reloads the detail afterwards, while a deletion leaves the
 * page.
 */
import { useNavigation } from '@react-navigation/native';
import { toast } from '../../app/NativeUtils/feedback';
import { copyText } from '../../app/NativeUtils/files';
import { openWebPage, pushNative } from '../../app/NativeUtils/windows';
import { jumpPage, useGoBack } from '../../app/navigation';
import { useAppWindow } from '../../app/WindowParams';
import { ask } from '../../common/ask';
import { actionsIn, chooseAction } from '../../common/choose';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import {
  deleteSmartForm,
  getSmartFormPreviewUri,
  updateSmartFormStatus,
} from '../CrmApi/smartForms';
import type { SmartFormDetailInfo, SmartFormMenuKey } from './SmartForm';

interface Loaded {
  data?: SmartFormDetailInfo;
  reload: (query?: undefined, loading?: boolean) => unknown;
  latest: () => Promise<SmartFormDetailInfo | undefined>;
}

const TO_MENU = '集成到公众号菜单';

/** What can be done with a form. */
export function useSmartFormActions(smart_form_id: number, { data, reload, latest }: Loaded) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const { vcIdentifier } = useAppWindow();
  // Until the detail is there `links` is an empty object, so `copyLink` ends in its toast and the
  // menu entry for the link does nothing, instead of both throwing.
  const { smart_form, links = {} } = data ?? {};

  const preview = useOneAtATime(async () => {
    const { uri, mini_program_user_name } = await getSmartFormPreviewUri({ smart_form_id });
    // The launch needs both values, so a reply without either one ends the preview silently.
    if (!uri || !mini_program_user_name) return;
    pushNative(vcIdentifier, {
      nativeName: 'launch_mini_program',
      mini_program_path: uri,
      mini_program_user_name,
    });
  });
  const showCode = () =>
    jumpPage(navigation, 'smart_qrcode', { smart_form_id, title: smart_form?.title });

  async function edit() {
    // Takes the form from `latest()` and not from the rendered detail, which may have aged since
    // it was loaded. Without a form the editor stays closed.
    const { smart_form } = (await latest()) ?? {};
    if (smart_form) jumpPage(navigation, 'create_or_update_smart_form', { smart_form });
  }
  async function remove() {
    // Nothing is sent unless the user agrees. `goBack` waits for the request, so a rejected
    // deletion keeps the page open.
    if (!(await ask('确认删除此表单，删除后无法在提交数据'))) return;
    await deleteSmartForm({ smart_form_id });
    goBack();
  }
  // Returns a handler instead of sending at once: `become('expired')` runs on each render while
  // `entries` is built, but the request waits until the entry is chosen.
  const become = (status: 'expired' | 'effect') => async () => {
    await updateSmartFormStatus({ smart_form_id, status });
    reload(undefined, false);
  };
  function copyLink() {
    if (!links.smart_form_h5_link) return toast('获取链接失败');
    copyText(links.smart_form_h5_link, '已拷贝到剪切板');
  }

  // The `Record` type makes the compiler ask for a label and an action for each
  // `SmartFormMenuKey`, so a key added there must get its entry here.
  const entries: Record<SmartFormMenuKey, [name: string, act: () => unknown]> = {
    addto_wechat_service: [
      TO_MENU,
      () => links.integrate_to_mp_link && openWebPage(links.integrate_to_mp_link, TO_MENU),
    ],
    edit: ['编辑', edit],
    delete: ['删除', remove],
    preview: ['预览', preview],
    qr_code: ['生成二维码', showCode],
    expired: ['置为失效', become('expired')],
    effect: ['重新生效', become('effect')],
    copy_url: ['获取链接', copyLink],
  };
  const openMenu = useOneAtATime(() => chooseAction(actionsIn(data?.view_config?.menu, entries)));
  return { preview, showCode, openMenu };
}
