/*
 * Splits the ways to pay into those that the org's setting has open, which can be chosen, and
 * others that are dimmed and answer a tap with their own `toast_str`. Both blocks go through
 * `WAYS` in the order of `KEYS` and draw a `WayCell` for each. The choice is the parent's: a tap
 * calls `onChoose`, and the mark appears when `chosen` comes back. A block without ways is left
 * out along with its heading.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../../app/look';
import { openWechatService } from '../../app/NativeUtils/device';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { Rows } from '../../common/controls/Rows';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import type { OrgPaySetting } from '../../orders/OrgPaySetting';
import { WayCell } from './WayCell';
import { KEYS, WAYS, type WayKey } from './ways';

interface Props {
  setting: OrgPaySetting;
  /**
   * While it is undefined no cell has a check, and `own` isn't drawn.
   */
  chosen?: WayKey;
  /**
   * Called as well when the chosen way is tapped again, which for `self` lets the parent ask for
   * another account.
   */
  onChoose: (way: WayKey) => void;
  /** What the wallet leaves to them, in fen; nothing while it isn't used. */
  rest?: number;
  /** What the own way asks for once it is chosen. */
  own: ReactNode;
}

/** The ways to pay: those that the org has open, and under them the others. */
export function PayWays({ setting, chosen, onChoose, rest, own }: Props) {
  // `opened` holds the name of the setting's field that decides about a way. A field that is false
  // or missing leaves the way out of this block.
  const open = KEYS.filter((key) => setting[WAYS[key].opened]);
  // The own way is passed over even when it isn't open, so it then appears in neither block. If
  // every other way is open, this list is empty and its block goes away, whatever `self` is.
  const shut = KEYS.filter((key) => key !== 'self' && !open.includes(key));
  return (
    <>
      {open.length > 0 && (
        <Rows>
          <View style={styles.head}>
            <Text style={text.name}>选择收款方式</Text>
            {!!rest && <Text style={text.small}>(支付剩余{moneyOf(rest)}元)</Text>}
          </View>
          {open.map((key) => (
            <WayCell
              key={key}
              icon={WAYS[key].icon}
              title={WAYS[key].title}
              note={WAYS[key].sub_title}
              chosen={key === chosen}
              onPress={() => onChoose(key)}
            >
              {key === 'self' && key === chosen && own}
            </WayCell>
          ))}
        </Rows>
      )}
      {shut.length > 0 && (
        <Rows>
          <View style={[styles.head, styles.apart]}>
            <Text style={text.name}>待开通收款方式</Text>
            <Text style={text.small}>
              可
              <Text style={styles.link} onPress={() => openWechatService()}>
                联系客服
              </Text>
              开通
            </Text>
          </View>
          {shut.map((key) => (
            <WayCell
              key={key}
              icon={WAYS[key].icon}
              title={WAYS[key].title}
              note={WAYS[key].sub_title}
              shut
              onPress={() => toast(WAYS[key].toast_str ?? '')}
            />
          ))}
        </Rows>
      )}
    </>
  );
}

/**
 * The head wraps, so the rest to pay moves below the heading where both don't fit on one line.
 */
const styles = StyleSheet.create({
  head: {
    paddingTop: 16,
    paddingHorizontal: space.inside,
    columnGap: 6,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
  },
  apart: { justifyContent: 'space-between' },
  link: { color: color.blue },
});
