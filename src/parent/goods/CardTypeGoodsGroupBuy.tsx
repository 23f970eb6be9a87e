/*
 * Edits how goods are sold to groups: whether at all, to how many people, within how many days,
 * and at what price for each spec. What is typed stays as text in local state until confirm checks
 * it, turns it into numbers and hands it to finish. The caller hears of the setting only there,
 * just before the page goes back.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import type { GroupBuySetting } from './CardTypeGoods';

interface Props extends Partial<GroupBuySetting> {
  didChangeFinish?: (setting: GroupBuySetting) => void;
}

const MOST = 9999;

/** What parents pay for goods who buy them together, and how many it takes. */
export default function CardTypeGoodsGroupBuy({
  group_buy,
  group_buy_user_count,
  group_buy_duration,
  specs = [],
  didChangeFinish,
}: Props) {
  const goBack = useGoBack();
  const [isOn, setIsOn] = useState(!!group_buy);
  // A count of 0 becomes '' here, so the field starts blank and confirm treats it as missing. The
  // days below work the same way.
  const [count, setCount] = useState(`${group_buy_user_count || ''}`);
  const [days, setDays] = useState(`${group_buy_duration?.d || ''}`);
  // Runs parallel to specs: the price at place 0 belongs to the spec at place 0. Unlike the count,
  // a price of 0 is kept as "0".
  const [prices, setPrices] = useState(() =>
    specs.map(({ group_buy_price }) => `${group_buy_price ?? ''}`),
  );

  // Switching in either direction blanks all that was typed, so off and on again doesn't bring
  // back the values the page was opened with.
  function change(isOn: boolean) {
    setIsOn(isOn);
    setCount('');
    setDays('');
    setPrices(specs.map(() => ''));
  }
  function confirm() {
    // The specs without their old group prices. Switched off, they are sent like this, so no group
    // price lingers; switched on, each gets the newly typed one.
    const plain = specs.map(({ group_buy_price: _, ...spec }) => spec);
    if (!isOn) return finish({ specs: plain });
    if (!count) return toast('请输入成团人数');
    if (Number(count) < 2) return toast('成团人数不能小于2人');
    if (!days) return toast('请输入拼团天数');
    if (Number(days) < 1) return toast('拼团限时不能小于1天');
    // One blank price is enough to stop here, since Number('') would otherwise pass as a price of
    // 0.
    if (prices.includes('')) return toast('请设置拼团价');
    finish({
      group_buy: true,
      group_buy_user_count: Number(count),
      group_buy_duration: { d: Number(days) },
      specs: plain.map((spec, place) => ({ ...spec, group_buy_price: Number(prices[place]) })),
    });
  }
  function finish(setting: GroupBuySetting) {
    didChangeFinish?.(setting);
    goBack();
  }

  return (
    <Page dropsTyped right={<HeaderButton title="确定" onPress={confirm} />}>
      <Scroll>
        <Rows>
          <SwitchRow label="支持团购" isOn={isOn} onChange={change} />
          {isOn && (
            <>
              <NumberRow
                label="成团人数"
                placeholder="输入数字"
                max={MOST}
                unit="人"
                value={count}
                onChange={setCount}
              />
              <NumberRow
                label="拼团天数"
                placeholder="输入数字"
                max={MOST}
                unit="天"
                value={days}
                onChange={setDays}
              />
            </>
          )}
        </Rows>
        {isOn && (
          <>
            <FormNote>设置成团价</FormNote>
            <Rows>
              {specs.map(({ desc = '', price = 0 }, place) => (
                <NumberRow
                  key={desc}
                  label={desc}
                  note={`¥${price.toFixed(2)}`}
                  placeholder="输入成团价"
                  places={2}
                  max={price}
                  unit="元"
                  value={prices[place]}
                  onChange={(typed) => setPrices((old) => old.with(place, typed))}
                />
              ))}
            </Rows>
          </>
        )}
      </Scroll>
    </Page>
  );
}
