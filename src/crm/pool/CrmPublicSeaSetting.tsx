/*
 * Loads the rules for returning leads to the public pool and saves each change at once, without a
 * save button. The switch and the two day rows all go through update, which sends the whole
 * setting with one part changed. Days are typed in a dialog and pass objection first. The day rows
 * are drawn only while automatic recycling is on.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import {
  getCrmPublicSeaSetting,
  type PublicSeaSetting,
  updateCrmPublicSeaSetting,
} from '../CrmApi';

const QUESTIONS = {
  after_no_contact: '超过几天未跟进即回收？',
  notify_before: '回收前几天提醒？',
};
type Days = keyof typeof QUESTIONS;

/**
 * Counted in typed characters, not in value: 99999 passes and 100000 doesn't.
 */
const LONGEST = 5;

/** Why a count of days can't be, if it can't. */
function objection(setting: PublicSeaSetting, key: Days, days: string) {
  // An empty input is refused here too, since Number('') is 0.
  if (Number(days) <= 0) return '不能为0！';
  // The new number is judged together with the one that stays, so the same check serves both rows.
  const changed: PublicSeaSetting = { ...setting, [key]: Number(days) };
  // A missing number must not block the other: no protection period counts as endless, and no
  // reminder as 0 days.
  const { after_no_contact = Infinity, notify_before = 0 } = changed;
  // The reminder has to come strictly earlier. With a reminder of 3 days, a protection of 3 is
  // refused and 4 passes.
  if (notify_before >= after_no_contact) return '回收提醒时间要小于保护天数';
  if (!setting.auto_recycle) return '配置已关闭，不可编辑';
  return days.length > LONGEST ? '长度不能超过5位！' : '';
}

/** When leads that nobody talks with go back to the public pool. */
export default function CrmPublicSeaSetting() {
  const openModal = useModal();
  const loaded = useLoad((loading) => getCrmPublicSeaSetting({}, loading), {
    of: 'public_sea_setting',
  });

  // The change is laid over the latest setting rather than the drawn one, and nothing is sent if
  // there is none. Afterwards the page shows the setting from the answer, or the one sent if the
  // answer has none.
  async function update(changed: Partial<PublicSeaSetting>) {
    const now = await loaded.latest();
    if (!now) return;
    const wanted = { ...now.public_sea_setting, ...changed };
    const { public_sea_setting = wanted } = await updateCrmPublicSeaSetting(wanted);
    loaded.change(() => ({ public_sea_setting }));
  }
  const edit = (setting: PublicSeaSetting, key: Days) =>
    openModal(CommonAlertInput, {
      title: QUESTIONS[key],
      text: setting[key] ? `${setting[key]}` : '',
      placeholder: '请输入',
      keyboardType: 'number-pad',
      // closeModal comes last, so a refused number or a failed update leaves the dialog open with
      // a chance to try again.
      async onConfirm(days, closeModal) {
        const why = objection(setting, key, days);
        if (why) return toast(why);
        await update({ [key]: Number(days) });
        closeModal();
      },
    });

  return (
    <Page>
      <LoadedSettings {...loaded}>
        {({ public_sea_setting: setting }) => (
          <Scroll>
            <Rows>
              <SwitchRow
                label="自动回收到公海"
                isOn={setting.auto_recycle}
                onChange={(auto_recycle) => update({ auto_recycle }).catch(() => {})}
              />
              {setting.auto_recycle && (
                <>
                  <ListRow
                    title="保护期限"
                    value={`超过${setting.after_no_contact ?? 0}天未跟进`}
                    onPick={() => edit(setting, 'after_no_contact')}
                  />
                  <ListRow
                    title="通知回收时间"
                    value={`回收前${setting.notify_before ?? 0}天提醒`}
                    onPick={() => edit(setting, 'notify_before')}
                  />
                </>
              )}
            </Rows>
          </Scroll>
        )}
      </LoadedSettings>
    </Page>
  );
}
