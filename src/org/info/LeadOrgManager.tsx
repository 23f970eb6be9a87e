/*
 * Shows the management menu of the current org, a list of links to settings pages. The server's
 * view configs switch the optional rows on and also supply the actions behind the button at the
 * top right. Rows without a condition can be used at once, even before the configs arrive or if
 * they fail to load. The actions themselves come from the helpers shared with the org info page.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { IconButton } from '../../app/IconButton';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { Given, PageName, PageParams } from '../../app/pageTable';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useLoad } from '../../common/load/useLoad';
import { getOrgManageViewConfigs } from '../OrgApi/info';
import { handOver, usePickLead } from './newLead';
import { chooseOrgAction, leaving } from './orgActions';

/** The menu of whoever manages the org that they work in. */
export default function LeadOrgManager() {
  const navigation = useNavigation();
  const pickLead = usePickLead();
  const { data } = useLoad(getOrgManageViewConfigs);
  // Until the configs are there, `top_menu` is empty and each flag in `shows` is undefined, so the
  // button and the optional rows stay hidden. `top_menu` is taken out because it is a list of
  // actions, not a flag.
  const { top_menu = [], ...shows } = data?.view_configs ?? {};

  // An action shows up only if the server allows it and it has a handler here. There is none for
  // `dissolve`, so a `top_menu` of `quit` and `dissolve` offers just `quit`. `handOver` gets the
  // picked member and no org id.
  const openMoreAction = () =>
    chooseOrgAction(top_menu, { transfer_lead: () => pickLead(handOver), ...leaving });

  // Generic over the page name, so the compiler checks the params of a row against the page it
  // opens: `appointment_setting` can be given its `class_type`, and a wrong param fails to
  // compile.
  const row = <Name extends PageName>(
    title: string,
    name: Name,
    ...params: Given<PageParams<Name>>
  ) => <ListRow title={title} onPress={() => jumpPage(navigation, name, ...params)} />;

  return (
    <Page
      right={
        top_menu.length > 0 && <IconButton icon={Ellipsis} label="更多" onPress={openMoreAction} />
      }
    >
      <Scroll>
        <Rows>{row('机构信息管理', 'org_info')}</Rows>
        <FormNote>配置</FormNote>
        <Rows>
          {row('课耗规则', 'lesson_consume_settings')}
          {row('通知规则', 'notify_settings')}
          {shows.student_custom_field && row('学员字段自定义', 'custom_student_fields')}
          {shows.leads_field_setting && row('线索字段设置', 'custom_leads_fields')}
          {shows.group_appointment &&
            row('集体班约课规则', 'appointment_setting', { class_type: 'group' })}
          {shows.one2one_appointment &&
            row('一对一约课规则', 'appointment_setting', { class_type: '1v1' })}
          {row('成绩考核设置', 'score_category')}
          {row('学员来源配置', 'student_source_config')}
          {shows.finance_account && row('收支账户配置', 'finance_account')}
          {shows.appointment_timeframe && row('时间表配置', 'timetables')}
        </Rows>
        {(shows.export_all_info || shows.student_recovery) && (
          <Rows>
            {shows.export_all_info && row('导出所有数据', 'export_org_all_data')}
            {shows.student_recovery && row('已删学员恢复', 'deleted_student_list')}
          </Rows>
        )}
      </Scroll>
    </Page>
  );
}
