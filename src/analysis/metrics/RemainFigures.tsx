/*
 * Shows up to three remainders, leaving out those that are undefined. A remainder of 0 is still
 * shown, so a caller hides a kind of card by passing undefined, as a fallback to 0 would bring it
 * back.
 */
import { StyleSheet, View } from 'react-native';
import { Figure } from '../../common/controls/Figure';
import { SideBySide } from '../../common/controls/SideBySide';
import type { Remain } from '../AnalysisApi/cards';

/** What is left on cards. What the org doesn't sell isn't told. */
export const RemainFigures = ({ class_hour_remain, duration_remain, fee_remain }: Remain) => (
  <View style={styles.figures}>
    <SideBySide>
      {class_hour_remain !== undefined && (
        <Figure caption="课时剩余" value={class_hour_remain} unit="课时" />
      )}
      {duration_remain !== undefined && (
        <Figure caption="时段卡剩余" value={duration_remain} unit="天" />
      )}
    </SideBySide>
    {fee_remain !== undefined && <Figure caption="储值卡剩余" value={fee_remain} unit="元储值额" />}
  </View>
);

const styles = StyleSheet.create({ figures: { gap: 16 } });
