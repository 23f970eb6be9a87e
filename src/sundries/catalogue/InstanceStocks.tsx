/*
 * Lists the stock of each instance of some goods, with ways to its records and to booking goods in
 * or out. The component loads and changes nothing itself: it draws what it is given and hands over
 * to other pages by `sundry_instance_id`. Whether `onCount` is given decides about both the button
 * for counting and the one for booking in each row, so a caller that leaves it out gets a list
 * with records only.
 */
import { useNavigation } from '@react-navigation/native';
import ArrowDownUp from 'lucide-react-native/icons/arrow-down-up';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { IconButton } from '../../app/IconButton';
import { color, icon, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { ActionChip } from '../../common/controls/ActionChip';
import { Arrow } from '../../common/controls/Arrow';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import type { SundryInstance } from '../Sundry';

interface Props {
  instances: SundryInstance[];
  unit?: string;
  /** Left out, the stock is only looked at. */
  onCount?: () => void;
}

/** What there is of some goods, by colour and size. */
export function InstanceStocks({ instances, unit, onCount }: Props) {
  const navigation = useNavigation();
  return (
    <>
      <View style={styles.heading}>
        <Text style={text.name}>库存</Text>
        {onCount && <ActionChip title="盘点" onPress={onCount} />}
      </View>
      <Rows>
        {instances.map(({ id, sundry_instance_attribute_value_desc: specs, stock_count }) => {
          // Goods of one kind have no description, and an empty one counts as none too. The name
          // is also part of both button labels, which tells the rows apart for a screen reader, as
          // in "查看记录红".
          const name = specs || '当前库存数量';
          // Both pages need the id of the instance, not of the sundry: two sizes of the same goods
          // have separate counts and separate records.
          const given = { sundry_instance_id: id };
          return (
            <Row key={id} height={72}>
              <View style={styles.texts}>
                <Text style={text.small}>{name}</Text>
                <Text numberOfLines={1}>
                  <Text style={[styles.count, stock_count < 0 && styles.negative]}>
                    {stock_count}
                  </Text>
                  {!!unit && <Text style={text.small}> {unit}</Text>}
                </Text>
              </View>
              {onCount && (
                <IconButton
                  icon={ArrowDownUp}
                  look={icon.row}
                  label={`出入库${name}`}
                  onPress={() => jumpPage(navigation, 'add_stock_in_out', given)}
                />
              )}
              <CustomButton
                style={styles.records}
                hideShadowView
                accessibilityLabel={`查看记录${name}`}
                onPress={() => jumpPage(navigation, 'stock_record', given)}
              >
                <Text style={styles.link}>查看记录</Text>
                <Arrow color={color.blue} />
              </CustomButton>
            </Row>
          );
        })}
      </Rows>
    </>
  );
}

const styles = StyleSheet.create({
  heading: {
    paddingHorizontal: space.text,
    paddingBottom: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  texts: { flex: 1 },
  count: text.lessonTime,
  negative: { color: color.red },
  records: { height: 44, paddingLeft: 8, gap: 2, flexDirection: 'row', alignItems: 'center' },
  link: { ...text.body, color: color.blue },
});
