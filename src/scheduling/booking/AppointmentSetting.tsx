/*
 * Shows the booking rules of an org, or hands over to the page of one class when a class_id is
 * given. The org's rules come in two kinds, for group and for one-to-one classes, each with its
 * own load and its own update request. Control runs in a circle: a row calls change with just the
 * field it sets, change sends it and merges the reply into the loaded data, and the rows are drawn
 * again from that. Nothing is held back for a save button, so there is no unsaved state to look
 * after.
 */
import { Page } from '../../app/Page';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import {
  get1v1ClassAppointmentSetting,
  getGroupClassAppointmentSetting,
  requestUpdate1v1ClassAppointmentSetting,
  requestUpdateGroupClassAppointmentSetting,
} from '../BookingApi';
import { AheadRows } from './AheadRows';
import type { AppointmentRules, RuleChange, RuleRowsProps, RuleStrategy } from './AppointmentRules';
import { ClassAppointmentSetting } from './ClassAppointmentSetting';
import { GroupRules } from './GroupRules';
import { LimitRows } from './LimitRows';
import { OneToOneRules } from './OneToOneRules';

interface Props {
  /** Left out, the rules are the org's. */
  class_id?: number;
  /**
   * Only 'group' leads to the group rules; '1v1' or nothing leads to the one-to-one ones.
   */
  class_type?: 'group' | '1v1';
  appointment_strategy?: RuleStrategy | '';
  appointment_setting?: AppointmentRules;
}

/** How students book lessons. Each change is saved at once. */
export default function AppointmentSetting({ class_id, ...props }: Props) {
  // A class_id of 0 counts as left out here and shows the org's rules. The strategy and setting in
  // props matter only on this path, where they are the first state of the class page.
  if (class_id) return <ClassAppointmentSetting class_id={class_id} {...props} />;
  return props.class_type === 'group' ? <GroupSetting /> : <OneToOneSetting />;
}

function GroupSetting() {
  const loaded = useLoad(getGroupClassAppointmentSetting);
  async function change(fresh: RuleChange) {
    // The reply is awaited before anything on the screen changes, so when the request throws the
    // rows still show the rules as they were.
    const reply = await requestUpdateGroupClassAppointmentSetting(fresh);
    // The merge is shallow: a rules object in the reply replaces the loaded one whole, and keys
    // that the reply lacks stay.
    loaded.change((old) => ({ ...old, ...reply }));
  }
  return (
    <Page title="集体班约课规则">
      <LoadedSettings {...loaded}>
        {({ org_group_appointment_setting: rules = {} }) => (
          <Scroll>
            <GroupRules rules={rules} change={change} />
            <Rows>
              <SwitchRow
                label="预约满后可候补"
                isOn={rules.can_appointment_wait}
                onChange={(can_appointment_wait) => change({ can_appointment_wait })}
              />
              <LimitRows rules={rules} change={change} />
            </Rows>
            <NoRemainRow rules={rules} change={change} />
          </Scroll>
        )}
      </LoadedSettings>
    </Page>
  );
}

function OneToOneSetting() {
  const loaded = useLoad(get1v1ClassAppointmentSetting);
  async function change(fresh: RuleChange) {
    const reply = await requestUpdate1v1ClassAppointmentSetting(fresh);
    // Besides the rules, the loaded data holds what OneToOneRules gets as bookable. Merging,
    // rather than replacing, keeps those values when the reply brings only rules.
    loaded.change((old) => ({ ...old, ...reply }));
  }
  return (
    <Page title="一对一约课规则">
      <LoadedSettings {...loaded}>
        {({ org_1v1_appointment_setting: rules = {}, ...bookable }) => (
          <Scroll>
            <AheadRows rules={rules} change={change} />
            <OneToOneRules rules={rules} change={change} {...bookable} />
            <NoRemainRow rules={rules} change={change} />
          </Scroll>
        )}
      </LoadedSettings>
    </Page>
  );
}

/**
 * Shared by both org pages, each of which passes its own change, so the same switch is saved to
 * the group or to the one-to-one rules.
 */
const NoRemainRow = ({ rules, change }: RuleRowsProps) => (
  <Rows>
    <SwitchRow
      label="课卡余量不足也可预约"
      isOn={rules.no_remain_can_appointment}
      onChange={(no_remain_can_appointment) => change({ no_remain_can_appointment })}
    />
  </Rows>
);
