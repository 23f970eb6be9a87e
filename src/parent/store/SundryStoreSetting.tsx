/*
 * Shows the store's settings from a single load: a switch for buying goods that have run out, and
 * the goods on sale with price and unit. The switch posts its new value and then loads the
 * settings again, so the page keeps no copy of its own. The range of goods is not edited here; the
 * page that does it is opened with the ids now on sale.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { LOADING } from '../../app/api';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { Rows } from '../../common/controls/Rows';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import { getOrgSundryStoreSetting, requestStockCountLessZeroCanBuy } from './SundryStoreApi';

/** The small store in which parents buy goods. */
export default function SundryStoreSetting() {
  const navigation = useNavigation();
  const loaded = useLoad(getOrgSundryStoreSetting);
  const change = useSubmit(async (stock_count_less_zero_can_buy: boolean) => {
    // The post is awaited before the reload starts. Run side by side, the reload could be answered
    // with the old value and the switch would be fed that.
    await requestStockCountLessZeroCanBuy({ stock_count_less_zero_can_buy });
    await loaded.reload(undefined, LOADING);
  });

  return (
    <Page>
      <LoadedSettings {...loaded}>
        {({ stock_count_less_zero_can_buy, sundries = [], read_only }) => {
          // Hands over the ids of what is on sale now, so goods with ids 4 and 9 give `[4, 9]`. A
          // reply without `sundries` gives an empty list, because of the default above.
          const choose = () =>
            jumpPage(navigation, 'sundry_store_add_sundry', { ids: sundries.map(({ id }) => id) });
          // The way to `choose` depends on the list: with goods it is a link in the card's header,
          // without any it is a button in the card's body. `read_only` takes away both, so such a
          // user sees the goods but no way to pick others.
          return (
            <Scroll>
              <Rows>
                <SwitchRow
                  label="库存0的是否可购买"
                  isOn={stock_count_less_zero_can_buy}
                  onChange={change}
                />
              </Rows>
              <Card
                title="上架的杂费范围"
                right={
                  sundries.length > 0 && !read_only && <ArrowLink title="选择" onPress={choose} />
                }
              >
                {sundries.length ? (
                  <View style={styles.goods}>
                    {sundries.map(({ id, title, unit_amount, unit = '' }) => (
                      <Text key={id} style={text.body}>
                        {title}：
                        <Text style={styles.price}>{`${yuanOf(unit_amount)}元/${unit}`}</Text>
                      </Text>
                    ))}
                  </View>
                ) : (
                  <View style={styles.none}>
                    {!read_only && <Button title="选择要上架的杂费" onPress={choose} />}
                  </View>
                )}
              </Card>
            </Scroll>
          );
        }}
      </LoadedSettings>
    </Page>
  );
}

const styles = StyleSheet.create({
  goods: { gap: 8 },
  price: { color: color.ink2 },
  none: { paddingVertical: 28, alignItems: 'center' },
});
