/*
 * Serves three pages with one form; the name of the route decides whether goods are bought, taken
 * by staff or brought back. The goods come from another page, which gets the present lines and the
 * setter to replace them, and each line carries the texts typed for it. Total, objections and
 * request are all worked out from these lines. A purchase sends amounts and perhaps an account,
 * the other two a staff member and a direction. Both go through the note and the same `sendOnce`,
 * and success leads back.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import Trash from 'lucide-react-native/icons/trash-2';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, icon, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { MOST_YUAN } from '../../common/CommonUtils/numberInput';
import { AddRow } from '../../common/controls/AddRow';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Person } from '../../common/controls/Person';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { PicturedNote } from '../../common/form/PicturedNote';
import { Scroll } from '../../common/form/Scroll';
import { usePicturedNote } from '../../common/form/usePicturedNote';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import type { StaffMember } from '../../org/StaffMember';
import { SelectSaffModal } from '../../org/staff/SelectSaffModal';
import { requestBatchStockIn, requestStaffStockInOut } from '../SundryApi/stock';
import { type BatchLine, objectionTo, sentLine, totalOf } from './BatchLine';
import { GoodsField } from './GoodsField';
import { GoodsLine } from './GoodsLine';
import { MAY_BE_BOOKED, useAccount } from './useAccount';

/** What goods do, by the name of the page. */
const MODES = {
  sundry_batch_stock_in: { count: '采购数量' },
  sundry_staff_apply: { count: '领用数量', who: '领用人', stock_type: 'out' },
  sundry_staff_return: { count: '退领数量', who: '退领人', stock_type: 'in' },
} as const;

/** Goods that are bought, or that staff take for the school's own use or bring back. */
export default function SundryBatchStockIn() {
  // The cast checks nothing at run time: a route that leads here needs an entry in `MODES` under
  // its own name, or `mode` is undefined and the next line throws.
  const mode = MODES[useRoute().name as keyof typeof MODES];
  // Modes with a `who` belong to staff. This one flag then governs the fields shown, the checks
  // made and the request chosen.
  const isPurchase = !('who' in mode);
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  const account = useAccount('选择支付账户');
  const note = usePicturedNote();
  const sendOnce = useSendOnce(MAY_BE_BOOKED);
  const [staff, setStaff] = useState<StaffMember>();
  const [lines, setLines] = useState<BatchLine[]>([]);
  // In fen, so prices of 12.50 and 3 give 1250 + 300 = 1550, shown below as 15.50.
  const total = totalOf(lines);

  // Lays the typed field over the line with the same id and keeps the rest, so typing a count
  // leaves the price alone. It starts from the latest lines, not those of this render, so changes
  // in quick succession don't undo each other. Ids must be unique among the lines, or one entry
  // would change several.
  const change = (line: BatchLine, typed: Pick<BatchLine, 'count' | 'price'>) =>
    setLines((old) =>
      old.map((one) =>
        one.sundry_instance_id === line.sundry_instance_id ? { ...one, ...typed } : one,
      ),
    );
  const remove = (line: BatchLine) =>
    setLines((old) => old.filter((one) => one.sundry_instance_id !== line.sundry_instance_id));
  // The lines go along with their counts and prices, and what comes back through the setter takes
  // the place of the whole list, not of single lines.
  const pick = () =>
    jumpPage(navigation, 'select_sundries_group_list', {
      sundries: lines,
      selectedSundries: setLines,
    });
  // Closing the choice without a result keeps the staff member chosen before.
  const chooseStaff = async () =>
    setStaff((await openModal(SelectSaffModal, { params: { staff_manage: false } })) ?? staff);

  const submit = useSubmit(async () => {
    if (!isPurchase && !staff) return toast('请选择员工');
    // The lines are checked inside the callback, so the note has its turn before them. Returning
    // false ends the save without a request, and the page stays open with all that was typed.
    const isSaved = await note.save(async (more) => {
      // Missing goods, counts or prices are named first, the account after them. With a total of 0
      // the second half yields 0, which counts as no objection, so goods that cost nothing need no
      // account.
      const objection =
        objectionTo(lines, isPurchase) || (total && !account.name && '请选择支付账户');
      if (objection) {
        toast(objection);
        return false;
      }
      if (isPurchase) {
        // Each line is summed by itself with the same function as the total, so the amounts sent
        // add up to the total shown.
        const items = lines.map((line) => ({ ...sentLine(line), amount: totalOf([line]) }));
        // The account goes along just when there is something to pay.
        const sent = { items, ...more, ...(total && { account_name: account.name }) };
        return sendOnce(sent, requestBatchStockIn);
      }
      const { stock_type } = mode;
      // The staff member was checked before the save began, so the 0 does not stand in for a
      // forgotten choice. The direction comes from the mode: 'out' for taking, 'in' for bringing
      // back.
      const sent = { items: lines.map(sentLine), ...more, staff_id: staff?.id ?? 0, stock_type };
      return sendOnce(sent, requestStaffStockInOut);
    });
    if (isSaved) goBack();
  });

  return (
    <Page dropsTyped right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        {!isPurchase && (
          <Rows>
            <PickedRow label={mode.who} placeholder="选择员工" onPress={chooseStaff}>
              {staff && <Person of={staff} size={30} />}
            </PickedRow>
          </Rows>
        )}
        <Rows>
          {lines.map((line) => {
            const { sundry_title, specs = [] } = line;
            // Goods of one title may differ in specs alone, so both go into the labels of the
            // fields and the bin to tell the lines apart.
            const name = [sundry_title, ...specs].join(' ');
            return (
              <GoodsLine
                key={line.sundry_instance_id}
                title={sundry_title}
                specs={specs.join(' ')}
                right={
                  <View style={styles.trash}>
                    <IconButton
                      icon={Trash}
                      look={trash}
                      label={`删除${name}`}
                      onPress={() => remove(line)}
                    />
                  </View>
                }
              >
                <GoodsField
                  caption={mode.count}
                  label={`${mode.count}${name}`}
                  placeholder="输入数量"
                  value={line.count ?? ''}
                  onChange={(count) => change(line, { count })}
                />
                {isPurchase && (
                  <GoodsField
                    caption="采购总价"
                    label={`采购总价${name}`}
                    placeholder="输入总价"
                    places={2}
                    max={MOST_YUAN}
                    unit="元"
                    value={line.price ?? ''}
                    onChange={(price) => change(line, { price })}
                  />
                )}
              </GoodsLine>
            );
          })}
          <AddRow title={lines.length ? '重新选择' : '添加项目'} onPress={pick} />
        </Rows>
        {total > 0 && (
          <Rows>
            <Row height={72}>
              <Text style={[text.row, styles.caption]}>总金额</Text>
              <Text style={text.dayFigure}>¥</Text>
              <Text style={text.figure}>{(total / 100).toFixed(2)}</Text>
            </Row>
            <PickedRow
              label="支付账户"
              placeholder="选择账户"
              value={account.name}
              onPress={account.choose}
            />
          </Rows>
        )}
        <PicturedNote {...note.input} placeholder="输入备注" />
      </Scroll>
    </Page>
  );
}

const trash = { ...icon.small, color: color.mute };

/**
 * The negative margin shifts the bin past the inner edge of the line, by 12.
 */
const styles = StyleSheet.create({
  caption: { flex: 1 },
  trash: { marginRight: -12 }, // the icon ends where the fields end
});
