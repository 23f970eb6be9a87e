/*
 * Books a single movement of one good, in or out, with a count, a total and a note. Count and
 * price are kept as typed text and turned into numbers for sending, while the amount in fen is
 * worked out anew at each render. That amount decides whether an account is shown, demanded and
 * sent. The checks run first, then the note adds its fields, and `sendOnce` passes the request on;
 * the page is left once that has succeeded.
 */
import { useState } from 'react';
import { localizedNames } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { AboveRows } from '../../common/controls/AboveRows';
import { Choices } from '../../common/controls/Choices';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { MoneyRow } from '../../common/form/MoneyRow';
import { NumberRow } from '../../common/form/NumberRow';
import { PickedRow } from '../../common/form/PickedRow';
import { PicturedNote } from '../../common/form/PicturedNote';
import { Scroll } from '../../common/form/Scroll';
import { usePicturedNote } from '../../common/form/usePicturedNote';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { requestAddSundryStockInOut } from '../SundryApi/stock';
import { MAY_BE_BOOKED, useAccount } from './useAccount';

/**
 * `as const` keeps the ids as the literals 'in' and 'out', from which the type of the state below
 * is taken.
 */
const TYPES = [
  { id: 'in', name: '入库' },
  { id: 'out', name: '出库' },
] as const;

/** Goods of one kind come in or leave, with their money. */
export default function AddStockInOut({ sundry_instance_id }: { sundry_instance_id: number }) {
  const goBack = useGoBack();
  const account = useAccount('选择账户');
  const note = usePicturedNote();
  const sendOnce = useSendOnce(MAY_BE_BOOKED);
  const [stock_type, setType] = useState<(typeof TYPES)[number]['id']>('in');
  const [count, setCount] = useState('');
  const [price, setPrice] = useState('');
  // A typed 12.5 becomes 1250.
  const amount = new QXPriceYuanDecimal(price).toFenNumber();

  const submit = useSubmit(async () => {
    // Empty text and zero get different messages. The text "0" is not empty, so it passes this
    // line and is caught by the next.
    if (!count) return toast('请输入数量');
    if (!Number(count)) return toast('数量不可输0');
    // Tests the text and not the amount, so goods without money can be booked by typing 0, but not
    // by leaving the field empty.
    if (!price) return toast('请输入金额');
    if (amount && !account.name) return toast('请选择收款账户');
    // With an amount of 0 the spread adds nothing, so an account chosen before the price was set
    // to 0 is not sent.
    const moved = {
      sundry_instance_id,
      stock_type,
      count: Number(count),
      amount,
      ...(amount && { account_name: account.name }),
    };
    const isSaved = await note.save((more) =>
      sendOnce({ ...moved, ...more }, requestAddSundryStockInOut),
    );
    if (isSaved) goBack();
  });

  return (
    <Page title="新增出入库" right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <Rows>
          <AboveRows>
            <Choices pairs options={localizedNames(TYPES)} chosen={stock_type} onPress={setType} />
          </AboveRows>
          <NumberRow
            label="数量"
            placeholder="输入数量"
            max={9999}
            value={count}
            onChange={setCount}
          />
          <MoneyRow label="总金额(元)" placeholder="输入金额" value={price} onChange={setPrice} />
          {!!amount && (
            <PickedRow
              label="账户"
              placeholder="选择账户"
              value={account.name}
              onPress={account.choose}
            />
          )}
        </Rows>
        <PicturedNote {...note.input} placeholder="输入备注" />
      </Scroll>
    </Page>
  );
}
