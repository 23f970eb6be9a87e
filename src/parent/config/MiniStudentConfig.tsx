/*
 * Shows the org's settings for the mini program and sends each change as a request of its own.
 * `useLoad` fetches them, `LoadedSettings` passes them to the render function, and every row
 * reports through `change`, which sends the touched field and puts the reply in place of what was
 * loaded. The rows therefore show what came back, not what was tapped. The wallet switch and the
 * lead time for leave appear only when other settings allow them.
 */
import { Page } from '../../app/Page';
import { chooseOnWheel } from '../../common/chooseOnWheel';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import {
  getOrgMiniStudentSetting,
  type MiniStudentChoices,
  type MiniStudentSwitches,
  updateMiniStudentSetting,
} from '../hub/MiniStudentApi';
import { aheadText, chooseAhead } from './ahead';

/**
 * The values are sent as they stand, while the wheel works with positions in this list, so a name
 * and its value must stay in one entry. The empty value is no limit.
 */
const RANGES = [
  { value: '', name: '不限制' },
  { value: '365d', name: '仅可查看1年内' },
  { value: '273d', name: '仅可查看9个月内' },
  { value: '182d', name: '仅可查看6个月内' },
  { value: '91d', name: '仅可查看3个月内' },
  { value: '61d', name: '仅可查看2个月内' },
  { value: '30d', name: '仅可查看1个月内' },
];

/** What parents can do in the mini program. Each change counts at once. */
export default function MiniStudentConfig() {
  const loaded = useLoad(getOrgMiniStudentSetting);
  const change = useSubmit(async (changed: MiniStudentChoices) => {
    const setting = await updateMiniStudentSetting(changed);
    // The reply replaces the loaded settings as a whole instead of being merged into them, so it
    // has to carry every field that the rows read.
    loaded.change(() => setting);
  });

  return (
    <Page>
      <LoadedSettings {...loaded}>
        {(setting) => {
          const { ask_for_leave_before_lesson: ahead = '', view_sign_time_range = '' } = setting;
          // For '61d' this is 5. A range that is not in the list gives -1, and its row then shows
          // no value.
          const place = RANGES.findIndex(({ value }) => value === view_sign_time_range);
          // The same `name` picks the value shown and the field sent, so a switch cannot show one
          // setting and change another.
          const switchRow = (name: keyof MiniStudentSwitches, label: string, note?: string) => (
            <SwitchRow
              label={label}
              note={note}
              isOn={setting[name]}
              onChange={(isOn) => change({ [name]: isOn })}
            />
          );
          return (
            <Scroll>
              <Rows>
                {switchRow(
                  'view_remain_lesson_count',
                  '可查剩余课时',
                  '当关闭时，签到通知不显示剩余课时，且家长无法在小程序中查看课卡剩余',
                )}
                {switchRow('view_student_order', '可查看报名记录')}
                {setting.view_configs?.show_student_wallet &&
                  switchRow('view_student_wallet', '电子钱包')}
                {switchRow('view_class', '班级模块')}
                {switchRow('view_student_score', '成绩单模块')}
                {switchRow('video_download_allow', '允许家长下载视频')}
                {switchRow('view_other_student_homework', '家长可查看其他孩子提交的作业')}
              </Rows>
              <Rows>
                {switchRow('allow_ask_for_leave', '允许申请请假')}
                {setting.allow_ask_for_leave && (
                  <ListRow
                    title="请假要提前多久"
                    lines={0}
                    value={aheadText(ahead)}
                    onPick={async () =>
                      change({ ask_for_leave_before_lesson: await chooseAhead(ahead) })
                    }
                  />
                )}
              </Rows>
              <Rows>{switchRow('teacher_rating', '允许家长点评老师')}</Rows>
              <Rows>
                <ListRow
                  title="限制家长查看签到记录"
                  lines={0}
                  value={RANGES[place]?.name}
                  onPick={async () => {
                    const options = RANGES.map(({ name }) => name);
                    // Turns the -1 of an unlisted range into 0, as the wheel needs a position to
                    // start from.
                    const chosen = Math.max(place, 0);
                    const picked = await chooseOnWheel({ title: '选择时间', options, chosen });
                    // `options` keeps the order of `RANGES`, so the picked position leads back to
                    // the value: 2 sends '273d'.
                    await change({ view_sign_time_range: RANGES[picked].value });
                  }}
                />
              </Rows>
            </Scroll>
          );
        }}
      </LoadedSettings>
    </Page>
  );
}
