/*
 * Shows one of the goods with its facts and its stock, and leads to editing, counting and deleting
 * it. Goods whose stock is counted get the list of their instances; others get a button for a
 * first count, if the menu of the answer allows it. Editing and counting both go through `open`,
 * which fetches the data to hand over at the moment of the tap. `read_only` hides editing and
 * deleting and turns the stock into a mere view.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { ask } from '../../common/ask';
import { ActionChip } from '../../common/controls/ActionChip';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { Facts } from '../../common/controls/Facts';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import type { SundryAttribute } from '../Sundry';
import { getSundryDetail, requestDeleteSundry } from '../SundryApi';
import { InstanceStocks } from './InstanceStocks';

/** "颜色（红、蓝） 尺寸（S、M）" */
const attributesText = (attributes: SundryAttribute[]) =>
  attributes
    .map(({ title, sundry_attribute_values: values = [] }) => {
      const names = values.map((one) => one.title).join('、');
      // An attribute without values stands alone, without empty brackets: "颜色（红、蓝） 尺寸" when only
      // the first has some.
      return names ? `${title}（${names}）` : title;
    })
    .join(' ');

/** Something that the school sells, with its stock. */
export default function SundryDetail({ sundry_id }: { sundry_id: number }) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const loaded = useLoad((loading) => getSundryDetail({ sundry_id }, loading), { of: 'sundry' });

  async function open(page: 'add_edit_sundry' | 'take_stock') {
    // The next page gets the whole sundry to work on, so it is taken from `latest()` and not from
    // what was drawn, which may be older. If there is no answer, no page opens.
    const { sundry } = (await loaded.latest()) ?? {};
    if (sundry) jumpPage(navigation, page, { sundry });
  }
  const remove = useSubmit(async () => {
    if (!(await ask('确认删除当前杂费设置？'))) return;
    // When the server refuses, as it does for goods with stock, this throws and the page stays
    // open: `goBack` is reached only after a deletion that went through.
    await requestDeleteSundry({ sundry_id });
    goBack();
  });

  return (
    <Page>
      <Loaded {...loaded}>
        {({ sundry, menu = [], read_only }) => (
          <Scroll>
            <Card>
              <View style={styles.top}>
                <Text style={[text.title, styles.title]}>{sundry.title}</Text>
                {!read_only && (
                  <>
                    <ActionChip title="编辑" onPress={() => open('add_edit_sundry')} />
                    <ActionChip quiet title="删除" onPress={remove} />
                  </>
                )}
              </View>
              <Facts
                facts={{
                  '单位：': sundry.unit,
                  '单价：': yuanOf(sundry.unit_amount),
                  '分类：': sundry.sundry_category?.name,
                  '属性：': attributesText(sundry.sundry_attributes ?? []),
                  '备注：': sundry.note,
                }}
              />
            </Card>
            {sundry.stock ? (
              <InstanceStocks
                instances={sundry.sundry_instances ?? []}
                unit={sundry.unit}
                onCount={read_only ? undefined : () => open('take_stock')}
              />
            ) : (
              menu.includes('open_stock') && (
                <View style={styles.first}>
                  <Button
                    kind="secondary"
                    title="录入初始库存/盘点"
                    onPress={() => open('take_stock')}
                  />
                </View>
              )
            )}
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  top: { marginBottom: 12, gap: 8, flexDirection: 'row', alignItems: 'flex-start' },
  title: { flex: 1 },
  first: { paddingHorizontal: 12 },
});
