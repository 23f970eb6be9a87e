/*
 * Draws two groups of switches: which roles may look at their own performance, and which metrics
 * are visible to them. A switch sends its change to the server, then the loaded settings are
 * altered in place through change, so the page is redrawn without loading again.
 */
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { AboveRows } from '../../common/controls/AboveRows';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import { type PerfKey, perfMetrics } from './PerfMetric';
import {
  changTeacherPerformanceSettingSelfView,
  changTeacherPerformanceSettingViewRange,
  getTeacherPerformanceSetting,
} from './TeacherPerformanceApi';

/** Who may look at their own performance, and what they see there. A switch turns once that is kept. */
export function PerfSettings() {
  const { change, ...settings } = useLoad(getTeacherPerformanceSetting);

  // If the request fails, the await throws and change is never reached, so the switch stays as it
  // was.
  async function letSee(role_id: number, self_view: boolean) {
    await changTeacherPerformanceSettingSelfView({ role_id, self_view });
    // The update works on the settings as they are by now, not as they were at the press, so a
    // switch turned meanwhile isn't undone. Only the entry with this role's id is replaced; a
    // missing list stays missing.
    change((old) => ({
      ...old,
      self_view: old.self_view?.map((one) =>
        one.role.id === role_id ? { ...one, self_view } : one,
      ),
    }));
  }
  // Only the metric pressed is sent, for example { teach_hour: true }, but the reply replaces the
  // whole range. letSee, by contrast, patches its one entry from what was asked.
  async function show(key: PerfKey, isShown: boolean) {
    const self_view_range = await changTeacherPerformanceSettingViewRange({ [key]: isShown });
    change((old) => ({ ...old, self_view_range }));
  }

  // Without roles, the first group is left out together with its heading. The switch for amounts
  // appears only where view_config allows it; the other metrics don't depend on that.
  return (
    <LoadedSettings {...settings}>
      {({ self_view = [], self_view_range, view_config }) => (
        <Scroll>
          {self_view.length > 0 && (
            <Rows>
              <AboveRows>
                <Text style={text.name}>老师权限管理</Text>
              </AboveRows>
              {self_view.map(({ role, self_view }) => (
                <SwitchRow
                  key={role.id}
                  label={`${role.name}绩效自查`}
                  isOn={self_view}
                  onChange={(isOn) => letSee(role.id, isOn)}
                />
              ))}
            </Rows>
          )}
          <Rows>
            <AboveRows>
              <Text style={text.name}>数据可见性管理</Text>
            </AboveRows>
            {perfMetrics
              .filter(({ key }) => key !== 'consume_amount' || view_config?.consume_amount)
              .map(({ key, setting }) => (
                <SwitchRow
                  key={key}
                  label={setting}
                  isOn={self_view_range?.[key]}
                  onChange={(isOn) => show(key, isOn)}
                />
              ))}
          </Rows>
        </Scroll>
      )}
    </LoadedSettings>
  );
}
