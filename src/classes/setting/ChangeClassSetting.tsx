/*
 * Shows the settings of a class and leads to the pages and choosers that change them. The outer
 * component loads, and the inner one draws what was loaded and keeps no copy, so a change becomes
 * visible through a reload. Edits that build on present values first ask for the latest settings,
 * while rows that need no more than the class's id open directly. Copying opens a prefilled page,
 * and deleting closes the window.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { space } from '../../app/look';
import { jumpPage, useCloseWindow } from '../../app/navigation';
import { Page } from '../../app/Page';
import { chooseAction } from '../../common/choose';
import { Button } from '../../common/controls/Button';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { roomWord } from '../../resources/Classroom';
import { getClasseDetail } from '../ClassPageApi';
import {
  type ClassSetting,
  type ClassSettings,
  getClassesSetting,
  requestChangeClassAppointment,
  requestDeleteClass,
} from '../ClassSettingApi';
import { deductionText, roomsText, teachersText } from './settingTexts';
import { useClosing } from './useClosing';
import { useDefaults } from './useDefaults';

/**
 * The keys are the values of appointment_strategy, which the row for the booking rules looks up.
 */
const STRATEGIES = { org_default: '机构默认配置', custom: '自定义配置' };
/**
 * Stands as the title over the choice to delete, so it is read before the request is sent.
 */
const ONLY_UNUSED =
  '只有未产生课消的班级才能被删除，对于已有课消的，请使用完结班级功能。是否继续删除?';

/** The defaults of a class, changed one at a time, and the end of it. */
export default function ChangeClassSetting({ class_id = 0 }: { class_id?: number }) {
  const loaded = useLoad((loading) => getClassesSetting({ class_id }, loading), { of: 'class.id' });
  return (
    <Page>
      <Loaded {...loaded}>
        {(settings) => (
          <Settings
            {...settings}
            of={settings.class}
            reload={() => loaded.reload()}
            latest={loaded.latest}
          />
        )}
      </Loaded>
    </Page>
  );
}

/**
 * The class travels as `of` beside the remaining settings. reload redraws the page after a change,
 * while latest hands the settings to the code that is about to start an edit.
 */
interface Props extends ClassSettings {
  of: ClassSetting;
  reload: () => Promise<unknown>;
  latest: () => Promise<ClassSettings | undefined>;
}

/**
 * Drawn within Loaded, so the settings are there from the first render, and the hooks below can
 * rely on the class.
 */
function Settings({ of, reload, latest, ...settings }: Props) {
  const { id: class_id, type, appointment_enable: isBooked = false } = of;
  // Without a view_config its flags count as unset: the rows for bookings are hidden, and the room
  // row is titled as a default.
  const { view_config: view = {}, homework_score_setting: scoring } = settings;
  const navigation = useNavigation();
  const closeWindow = useCloseWindow();
  const defaults = useDefaults(reload);
  const closing = useClosing(of, reload);
  const room = roomWord(view.area_type);

  /** Whatever is changed starts from what the class has now. */
  const change = (act: (of: ClassSetting, settings: ClassSettings) => void) => async () => {
    // Hides the `of` and `settings` of the render on purpose: the page may have been open for a
    // while, and an edit should start from fresh values. If no class comes back, nothing is
    // opened. The result is a function, so change(editBase) can be given to onPress as it is.
    const { class: of, ...settings } = (await latest()) ?? {};
    if (of?.id) act(of, settings);
  };
  // These are the params the form later compares against when it merges, so they have to be the
  // latest ones. A missing limit is sent as 0, which the form shows as an empty field.
  const editBase = (of: ClassSetting) => {
    const { name, course, max_student_count = 0, note = '' } = of;
    const base = { class_id, type, name, course, max_student_count, note };
    jumpPage(navigation, 'change_class_base_info', base);
  };
  const editBooking = ({ appointment_strategy, appointment_setting }: ClassSetting) => {
    const rules = { appointment_strategy, appointment_setting };
    jumpPage(navigation, 'appointment_setting', { class_id, class_type: type, ...rules });
  };
  // The scoring belongs to the settings around the class and not to the class itself, hence the
  // unused first parameter. An absent setting is passed on as an empty object.
  const editScoring = (_: ClassSetting, { homework_score_setting = {} }: ClassSettings) =>
    jumpPage(navigation, 'homework_score_setting', {
      from: 'class_detail',
      class_id,
      homework_score_setting,
    });
  // The switch shows the loaded value and has no state of its own, so it is the reload that makes
  // it turn. The same reload brings the row 约课设置 in or takes it away.
  async function setBooked(enabled: boolean) {
    await requestChangeClassAppointment({ class_id, enabled });
    reload();
  }
  // The students and the other values to copy are read from the class's detail, fetched at the
  // tap. The two view flags come from the settings already on the page. Without a detail no page
  // is opened.
  async function copy() {
    const { class: detail } = await getClasseDetail({ class_id }, true);
    if (!detail) return;
    const { name, teachers, students, classroom, closed, note } = detail;
    jumpPage(navigation, 'copy_group_class', {
      ...{ class_id, name, teachers, students, classroom, closed, note },
      area_type: view.area_type,
      show_teacher_assistant: view.show_teacher_assistant,
    });
  }
  // The window closes once the request has gone through. Going back a single page would land on
  // the page of a class that no longer exists.
  async function remove() {
    await requestDeleteClass(class_id);
    closeWindow(); // with the class's page
  }

  // Titles follow the kind of class. A one-to-one class that can be booked has teachers to choose
  // from instead of default ones, and the room's title is put together from two parts, as in 默认 +
  // 教室. Rows wrapped in change() fetch the latest settings before they act. 复制班级 is offered for
  // groups alone, and deleting asks first.
  return (
    <Scroll>
      <Rows>
        <ListRow title="修改班级基本信息" onPress={change(editBase)} />
      </Rows>
      <Rows>
        <ListRow
          title={type === '1v1' && isBooked ? '可选授课老师' : '默认老师'}
          value={teachersText(of)}
          onPress={change(defaults.teachers)}
        />
        <ListRow
          title={(view.show_distributable_court ? '可分配' : '默认') + room}
          value={roomsText(of, view.show_distributable_court)}
          onPress={change(defaults.rooms)}
        />
        <ListRow
          title="每节扣课数"
          value={deductionText(of)}
          onPress={change(defaults.deduction)}
        />
      </Rows>
      <Rows>
        {view.appointment_system && (
          <SwitchRow label="开启约课" isOn={isBooked} onChange={setBooked} />
        )}
        {view.appointment_system && isBooked && (
          <ListRow
            title="约课设置"
            value={of.appointment_strategy && STRATEGIES[of.appointment_strategy]}
            onPress={change(editBooking)}
          />
        )}
        <ListRow
          title="作业评分设置"
          value={scoring?.desc || LocalizedString('无')}
          onPress={change(editScoring)}
        />
      </Rows>
      <Rows>
        <ListRow
          title="课节序号重排设置"
          onPress={() => jumpPage(navigation, 'change_lesson_reset_times', { class_id })}
        />
        <ListRow
          title="查看班级修改记录"
          onPress={() => jumpPage(navigation, 'view_log', { class_id })}
        />
      </Rows>
      <Rows>
        <SwitchRow label="班级已完结" isOn={closing.closed} onChange={closing.change} />
      </Rows>
      <FormNote>标记完结后，班级列表中不再显示此班级，将显示在“已完结班级”中</FormNote>
      <View style={styles.buttons}>
        {type === 'group' && (
          <Button title="复制班级" note="可一键将学员加入新班级" kind="secondary" onPress={copy} />
        )}
        <Button
          title="删除班级"
          kind="delete"
          onPress={() =>
            chooseAction({ 立刻删除: remove }, { title: ONLY_UNUSED, destructive: '立刻删除' })
          }
        />
      </View>
    </Scroll>
  );
}

const styles = StyleSheet.create({ buttons: { marginTop: 12, padding: space.card, gap: 12 } });
