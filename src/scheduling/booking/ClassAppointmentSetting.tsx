/*
 * Lets one class follow the org's booking rules or have its own, and shows rule rows only in the
 * second case. The state starts from the props and is afterwards whatever the last update request
 * replied. Switching the strategy and editing a rule go through the same change function, which
 * adds the class_id. Group classes get GroupRules, others AheadRows and perhaps a lesson length.
 */
import { useState } from 'react';
import { Page } from '../../app/Page';
import { requestChangeAppointmentSetting } from '../../classes/ClassSettingApi';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { AheadRows } from './AheadRows';
import type { AppointmentRules, RuleChange, RuleStrategy } from './AppointmentRules';
import { DurationRow } from './DurationRow';
import { GroupRules } from './GroupRules';

interface Props {
  class_id: number;
  class_type?: 'group' | '1v1';
  appointment_strategy?: RuleStrategy | '';
  appointment_setting?: AppointmentRules;
}

/** How the lessons of one class are booked: as the org has it, or by rules of its own. */
export function ClassAppointmentSetting({ class_id, class_type, ...given }: Props) {
  // The props are read only for the first render; later ones don't reach this state.
  const [{ appointment_setting: rules = {}, appointment_strategy }, setCurrent] =
    useState<Pick<Props, 'appointment_setting' | 'appointment_strategy'>>(given);
  // A missing strategy, '' and 'org_default' all count as following the org.
  const isCustom = appointment_strategy === 'custom';

  // The reply replaces the state whole, with no merge as on the org's pages. It has to carry both
  // the strategy and the rules: without the strategy, isCustom would turn false and the rows would
  // vanish.
  const change = async (fresh: RuleChange & { appointment_strategy?: RuleStrategy }) =>
    setCurrent(await requestChangeAppointmentSetting({ ...fresh, class_id }));

  const option = (name: string, strategy: RuleStrategy, chosen: boolean) => (
    <OptionRow
      name={name}
      chosen={chosen}
      onPress={() => {
        // Pressing the option already in force sends nothing.
        if (!chosen) change({ appointment_strategy: strategy });
      }}
    />
  );
  return (
    <Page title="班级约课设置">
      <Scroll>
        <Rows>
          {option('机构默认设置', 'org_default', !isCustom)}
          {option('自定义设置', 'custom', isCustom)}
        </Rows>
        {isCustom && class_type === 'group' && <GroupRules rules={rules} change={change} />}
        {isCustom && class_type !== 'group' && (
          <>
            <AheadRows rules={rules} change={change} />
            {rules.time_partition_strategy === 'auto' && (
              <Rows>
                <DurationRow label="课节时长" rules={rules} change={change} />
              </Rows>
            )}
          </>
        )}
      </Scroll>
    </Page>
  );
}
