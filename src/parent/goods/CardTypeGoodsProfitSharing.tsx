/*
 * Edits whether goods pay a commission and what percentage. The ratio stays as text in local state
 * until confirm checks it, passes the setting to the caller as a number and goes back.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import type { ProfitSharing } from './CardTypeGoods';

interface Props extends ProfitSharing {
  didChangeFinish?: (setting: ProfitSharing) => void;
}

const MOST = 30;

/** What somebody gets who brings a buyer. */
export default function CardTypeGoodsProfitSharing(props: Props) {
  const goBack = useGoBack();
  const [isOn, setIsOn] = useState(!!props.profit_sharing);
  // A ratio of 0 or none starts as a blank field.
  const [ratio, setRatio] = useState(`${props.profit_sharing_ratio || ''}`);

  // Both directions blank the ratio, so it has to be typed again after off and on.
  function change(isOn: boolean) {
    setIsOn(isOn);
    setRatio('');
  }
  function confirm() {
    if (isOn && !ratio) return toast('请输入提成比例');
    // Blank text was caught above, so this is for text such as "0" or "0.0".
    if (isOn && !Number(ratio)) return toast('提成比例不能为0');
    // Off is told as an empty object, not as profit_sharing: false.
    props.didChangeFinish?.(
      isOn ? { profit_sharing: true, profit_sharing_ratio: Number(ratio) } : {},
    );
    goBack();
  }

  return (
    <Page right={<HeaderButton title="确定" onPress={confirm} />}>
      <Scroll>
        <Rows>
          <SwitchRow label="支持分销" isOn={isOn} onChange={change} />
          {isOn && (
            <NumberRow
              label="推广员提成比例"
              placeholder="输入比例"
              max={MOST}
              unit="%"
              value={ratio}
              onChange={setRatio}
            />
          )}
        </Rows>
      </Scroll>
    </Page>
  );
}
