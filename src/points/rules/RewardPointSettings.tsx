/*
 * Holds the org's settings for points: the main switch, the name, when points lapse, and what they
 * are worth against a fee. The values come from usePointRules, whose save puts the server's answer
 * back into the loaded data, so the rows follow without a reload here. Clearing all points is the
 * exception: it has a request of its own and runs through a reason and a question first. While
 * points are closed, only the main switch is drawn.
 */
import { useNavigation } from '@react-navigation/native';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import { clearingOrgPoints } from '../RewardPointApi';
import { usePointRules } from './usePointRules';

/** Whether the org has points, what it calls them, and what they are good for. */
export function RewardPointSettings() {
  const navigation = useNavigation();
  const openModal = useModal();
  const { cellOf, save, askPoint, toggle, ...loaded } = usePointRules();

  // The server stores the opposite of what the switch shows: switching on sends closed: false.
  const switchPoints = useSubmit((isOn: boolean) => save({ closed: !isOn }));
  const rename = (point_name: string) =>
    openModal(CommonAlertInput, {
      title: '修改积分名称',
      text: point_name,
      placeholder: '输入积分名称',
      // Closing waits for the save, so if that throws, the sheet and the typed name stay.
      async onConfirm(typed, close) {
        await save({ point_name: typed });
        close();
      },
    });
  // isEnableEmpty lets an empty reason reach onConfirm, where the check below answers it with a
  // toast.
  const clearAll = () =>
    openModal(CommonAlertInput, {
      title: '清空积分原因',
      multiline: true,
      maxLength: 500,
      isEnableEmpty: true,
      // The order matters: reason, question, request, and only then closing and the toast. A "no"
      // or a failed request leaves the sheet open with the reason still in it. Blanks alone don't
      // count as a reason, though the note is sent as typed.
      async onConfirm(note, close) {
        if (!note.trim()) return toast('备注不能为空！');
        const question = '积分清零操作会将所有学员以获得的积分清零，您是否要进行此操作？';
        if (!(await ask(question, { destructive: true }))) return;
        await clearingOrgPoints({ note });
        close();
        toast('积分已清零');
      },
    });
  // Both of these serve two callers: the row that shows the number, and toggle, which calls them
  // when a rule is switched on without one.
  const askDays = () => askPoint('clear_points_no_card', '未进行续费多少天后清零积分');
  const askRate = () => askPoint('convert_student_order', '多少积分可抵扣1元(不够不抵扣)');

  return (
    <LoadedSettings {...loaded}>
      {({ reward_point_setting: { closed, point_name }, read_only }) => {
        // The two cells look alike, but their numbers mean different things. A point of 30 reads
        // 未续费30天后 (days) for the first and 满30积分抵扣1元 (points for 1 yuan) for the second.
        const lapse = cellOf('clear_points_no_card');
        const offset = cellOf('convert_student_order');
        // An empty point_name is shown as 积分, and renaming starts from that word too. Under
        // read_only the row that clears all points is left out.
        return (
          <Scroll>
            <Rows>
              <SwitchRow label="开启积分功能" isOn={!closed} onChange={switchPoints} />
            </Rows>
            {!closed && (
              <>
                <Rows>
                  <ListRow
                    title="积分名称"
                    value={point_name || '积分'}
                    onPick={() => rename(point_name || '积分')}
                  />
                  <ListRow
                    title="自动发放规则"
                    onPress={() => jumpPage(navigation, 'reword_point_grant_integral_settings')}
                  />
                </Rows>
                <FormNote>积分清零设置</FormNote>
                <Rows>
                  <SwitchRow
                    label="学员课卡归零/失效后清零"
                    isOn={lapse.opened}
                    onChange={(isOn) => toggle('clear_points_no_card', isOn, askDays)}
                  />
                  {lapse.opened && (
                    <ListRow title="清空时间" value={`未续费${lapse.point}天后`} onPick={askDays} />
                  )}
                  {!read_only && <ListRow title="清空所有学员积分" onPress={clearAll} />}
                </Rows>
                <FormNote>报名抵扣设置</FormNote>
                <Rows>
                  <SwitchRow
                    label="可抵扣报名费"
                    isOn={offset.opened}
                    onChange={(isOn) => toggle('convert_student_order', isOn, askRate)}
                  />
                  {offset.opened && (
                    <ListRow
                      title="抵扣转换比例"
                      value={`满${offset.point}积分抵扣1元`}
                      onPick={askRate}
                    />
                  )}
                </Rows>
              </>
            )}
          </Scroll>
        );
      }}
    </LoadedSettings>
  );
}
