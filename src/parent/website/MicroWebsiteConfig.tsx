/*
 * Shows one switch for each entry of `SWITCHES`, fed from the loaded settings. Turning a switch
 * sends that one key, and the full answer takes the place of the loaded settings, so no second
 * load is needed.
 */
import { Page } from '../../app/Page';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import {
  getOrgMicroWebsiteSetting,
  type MicroWebsiteSetting,
  updateOrgMicroWebsiteSetting,
} from './MicroWebsiteApi';

/**
 * Each key is both the field that is read and the one that is sent, so it must match
 * `MicroWebsiteSetting`. The order here is the order on the page.
 */
const SWITCHES = {
  mini_student_show_org_micro_website: '在家长端显示微官网入口',
  pay_use_wallet: '支付时可使用电子钱包余额',
};

/** What parents find on the small website, and how they pay there. */
export default function MicroWebsiteConfig() {
  // `change` is kept back for `save`, and the rest goes to `LoadedSettings`.
  const { change, ...loaded } = useLoad(getOrgMicroWebsiteSetting);
  const save = useSubmit(async (changed: MicroWebsiteSetting) => {
    const setting = await updateOrgMicroWebsiteSetting(changed);
    // Reached only once the update has succeeded; after a failure the former settings stay in
    // place.
    change(() => setting);
  });
  return (
    <Page>
      <LoadedSettings {...loaded}>
        {(setting) => (
          <Scroll>
            <Rows>
              {Object.entries(SWITCHES).map(([key, label]) => (
                <SwitchRow
                  key={key}
                  label={label}
                  isOn={setting[key as keyof MicroWebsiteSetting]}
                  onChange={(isOn) => save({ [key]: isOn })}
                />
              ))}
            </Rows>
          </Scroll>
        )}
      </LoadedSettings>
    </Page>
  );
}
