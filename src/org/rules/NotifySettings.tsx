/*
 * Edits which notices are sent by themselves, for the org or, with a class_id, for one class. The
 * org's view loads its settings and adds the reminder time, the teachers' summary and the list of
 * classes with their own notices. A class is opened as this same page with its settings in the
 * params, and shows just the notice switches. Both views send a single changed setting and show
 * what the server answers.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import type { ReadOnly } from '../../app/api';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { Fixed } from '../../common/load/Fixed';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import {
  getOrgNotifySettings,
  getOrgNotifySettingsClasses,
  requestEditNotifySettings,
  requestOrgNotifyAddClass,
  requestOrgNotifyDeleteClass,
} from '../OrgApi/rules';
import { ClassesApart } from './ClassesApart';
import { DailySummary } from './DailySummary';
import { NoticeSwitches } from './NoticeSwitches';
import type { NotifyRules } from './NotifyRules';

/**
 * ReadOnly adds read_only, handed from the org's view to a class so that the class can be looked
 * at but stays fixed.
 */
interface Props extends ReadOnly {
  /** One that has notices of its own; without it the org's are shown. */
  class_id?: number;
  class_name?: string;
  /**
   * Where the class's switches start; missing settings count as none, which shows them off.
   */
  notify_setting?: NotifyRules;
}

/** What students, parents and teachers are told of by themselves. */
export default function NotifySettings({ class_id, class_name, ...given }: Props) {
  return (
    <Page name={class_name}>
      {class_id ? (
        <Fixed value={!!given.read_only}>
          <OfClass class_id={class_id} given={given.notify_setting ?? {}} />
        </Fixed>
      ) : (
        <OfOrg />
      )}
    </Page>
  );
}

function OfClass({ class_id, given }: { class_id: number; given: NotifyRules }) {
  // Read from the params only once. Later values come from the replies in change.
  const [rules, setRules] = useState(given);
  // Turning off 签到通知 sends { sign: '', class_id }. The switches then follow the reply, not the
  // tap; a reply without notify_setting turns them off, as a switch is on only while its key is
  // there.
  async function change(changed: NotifyRules) {
    const { notify_setting = {} } = await requestEditNotifySettings({ ...changed, class_id });
    setRules(notify_setting);
  }
  return (
    <Scroll>
      <NoticeSwitches rules={rules} onChange={change} />
    </Scroll>
  );
}

function OfOrg() {
  const navigation = useNavigation();
  const loaded = useLoad(getOrgNotifySettings);
  // Serves the switches and the daily summary alike. The reply replaces the loaded data as a
  // whole, with no second load, so read_only is also taken from it afterwards.
  async function change(changed: NotifyRules) {
    const fresh = await requestEditNotifySettings(changed);
    loaded.change(() => fresh);
  }
  return (
    <LoadedSettings {...loaded}>
      {({ notify_setting = {}, read_only }) => (
        <Scroll>
          <FormNote>
            我们通过微信+短信（优先微信）的方式将如下情况通知到学生或家长,在这里可以配置每种情况是否自动发通知,以及短信通知的模板
          </FormNote>
          <Rows>
            <ListRow
              title="自动发送上课提醒"
              value={notify_setting.lesson_time_before_title}
              onPick={() => jumpPage(navigation, 'select_auto_send_lesson_notify_time')}
            />
          </Rows>
          <NoticeSwitches rules={notify_setting} onChange={change} />
          <DailySummary
            time={notify_setting.teacher_daily_work_report_notify_time}
            onChange={(time) => change({ teacher_daily_work_report_notify_time: time })}
          />
          <ClassesApart
            load={getOrgNotifySettingsClasses}
            add={requestOrgNotifyAddClass}
            remove={requestOrgNotifyDeleteClass}
            open={({ id, name, notify_setting }) =>
              jumpPage(navigation, 'notify_settings', {
                class_id: id,
                class_name: name,
                notify_setting,
                read_only,
              })
            }
          />
        </Scroll>
      )}
    </LoadedSettings>
  );
}
