/*
 * Collects what the user wants exported and where to send it, then asks the server to mail it. Two
 * inputs feed the request: the ticks in `chosen`, all on at first, and an address prefilled from
 * the local cache. The counts only decorate the rows, so the page appears once they have either
 * arrived or failed. Submitting checks the ticks, then the address, sends the request, remembers
 * the address and shows an alert whose button leaves the page.
 */
import { useState } from 'react';
import { LocalizedString } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';
import {
  getLocalCache,
  getLocalOrg,
  getLocalUserId,
  setLocalCache,
} from '../../app/NativeUtils/store';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { qxAlert } from '../../common/CommonUtils/qxAlert';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { useLoad } from '../../common/load/useLoad';
import {
  type DataSet,
  getOrgAllExcelInfo,
  type OrgDataCounts,
  requestExportOrgAllData,
} from '../OrgApi/data';

/**
 * `key` does double duty: it indexes `chosen` and, through the spread in the submit handler,
 * becomes the field name in the request. `count` names the field of the counts reply that belongs
 * to the row.
 */
const DATA_SETS: { key: DataSet; title: string; count: keyof OrgDataCounts; unit: string }[] = [
  { key: 'all_classsigns', title: '所有班级签到记录', count: 'class_count', unit: '个班' },
  { key: 'student_orders', title: '报名记录', count: 'order_count', unit: '条报名记录' },
  { key: 'all_students_infos', title: '所有学员信息', count: 'all_student_count', unit: '名学员' },
  { key: 'all_leads', title: '所有线索', count: 'leads_count', unit: '条线索' },
];

/** Each user's own for each org: its data must not go to whoever used the phone before. */
const addressKey = () => `history_Email_addr:${getLocalUserId()}:${getLocalOrg().id ?? 0}` as const;

/** Has the org's data sent by e-mail. */
export default function ExportOrgAllData({ dest_org_id = 0 }: { dest_org_id?: number }) {
  const goBack = useGoBack();
  // With 0 the org is left out of both requests instead of being sent as `org_id: 0`.
  const of = dest_org_id ? { org_id: dest_org_id } : {};
  const { data: counts, error } = useLoad((loading) => getOrgAllExcelInfo(of, loading));
  // Passed as a function so that the cache is read on the first render alone, not again on each
  // keystroke.
  const [email_addr, setAddress] = useState(() => getLocalCache(addressKey()));
  const [chosen, setChosen] = useState<Record<DataSet, boolean>>({
    all_classsigns: true,
    student_orders: true,
    all_students_infos: true,
    all_leads: true,
  });

  const submit = useSubmit(async () => {
    // Four unticked sets would make an empty export, so at least one `true` is needed before the
    // address is even looked at.
    if (!Object.values(chosen).includes(true)) return toast('请选择需要导出的数据');
    if (!email_addr) return toast('请输入您的邮箱');
    // A rejected request ends the handler here: the address isn't stored and the page stays open
    // with its input for another try.
    await requestExportOrgAllData({ email_addr, ...chosen, ...of });
    // User 7 working in org 3 writes to `history_Email_addr:7:3`. The key follows the org that the
    // user works in, even if `dest_org_id` names another one.
    setLocalCache(addressKey(), email_addr);
    qxAlert('提交成功，请注意查收邮箱', [{ text: '确定', onPress: goBack }]);
  });

  return (
    <Page>
      {(counts || error) && (
        <>
          <Scroll>
            <FormNote>可以选择将如下数据一并导出</FormNote>
            <Rows>
              {DATA_SETS.map(({ key, title, count, unit }) => (
                <OptionRow
                  key={key}
                  several
                  chosen={chosen[key]}
                  name={LocalizedString(title)}
                  note={counts?.[count] === undefined ? undefined : `共${counts[count]}${unit}`}
                  onPress={() => setChosen({ ...chosen, [key]: !chosen[key] })}
                />
              ))}
            </Rows>
            <FormNote>导出可能会需要1-5分钟时间，导出成功后会自动发送到如下邮箱</FormNote>
            <Rows>
              <FieldRow
                label="邮箱地址"
                placeholder="输入您的邮箱"
                keyboardType="email-address"
                autoCapitalize="none"
                value={email_addr}
                onChange={setAddress}
              />
            </Rows>
          </Scroll>
          <BottomBar>
            <Button title="现在导出" note="每小时最多导出1次" onPress={submit} />
          </BottomBar>
        </>
      )}
    </Page>
  );
}
