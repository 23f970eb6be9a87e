/*
 * Lets the user set how an amount counts in the books: whole on one day, or split into batches
 * that have a day and an amount each. The card keeps no state of its own: it draws the value it is
 * given and hands each change up through onChange as a whole new value. Batches are added and
 * edited in a modal, which gets the amount still left and a test for days that other batches hold.
 */
import { StyleSheet, View } from 'react-native';
import { localizedNames } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { AboveRows } from '../../common/controls/AboveRows';
import { AddRow } from '../../common/controls/AddRow';
import { Choices } from '../../common/controls/Choices';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import { DayRow } from '../../common/form/DayRow';
import type { Day } from '../../common/time/Day';
import type { FlowCategory } from '../FinancePayment';
import { AddAccountingDateAmountModal } from './AddAccountingDateAmountModal';
import { atOnce, explained, isTaken, leftFor, type Recognition } from './Recognition';

interface Props {
  category: FlowCategory;
  /** Fen. */
  amount: number;
  /** When the money came or went. */
  day: Day;
  value: Recognition;
  onChange: (value: Recognition) => void;
}

const TYPES = [
  { id: 'single', name: '单次确认' },
  { id: 'multiple', name: '分批确认' },
] as const;

/** When money that is entered by hand counts: on one day, or in batches. */
export function RecognitionCard({ category, amount, day, value, onChange }: Props) {
  const openModal = useModal();
  const { accounting_type, ledgers } = value;
  // For an instant category the day of the money itself is the last that can be chosen; for any
  // other there is no last day.
  const limits = { last: category.instant ? day : undefined, years: [10, 10] as [number, number] };

  // Switching starts afresh and drops what was set before: single begins again from the day of the
  // money, multiple with no batches at all.
  function changeType(next: typeof accounting_type) {
    // A tap on the way already chosen has to end here, or it would wipe the batches entered so
    // far.
    if (next === accounting_type) return;
    onChange(next === 'single' ? atOnce(day) : { accounting_type: next, ledgers: [] });
  }
  const change = (fresh: typeof ledgers) => onChange({ accounting_type, ledgers: fresh });

  /** A new batch has no place yet. */
  async function edit(place = -1) {
    // With 100000 fen and one batch of 60000, a new batch can take up to 40000. The place goes
    // along so that a batch under edit can be told from the others.
    const most = leftFor(amount, ledgers, place);
    if (most <= 0) return toast('已无可确认金额');
    const batch = await openModal(AddAccountingDateAmountModal, {
      batch: ledgers[place] ?? { recg_time: day },
      most,
      limits,
      isTaken: (wanted) => isTaken(wanted, ledgers, place),
    });
    // A modal closed without a batch changes nothing. The sign of place is tested first because
    // with(-1, batch) would replace the last batch instead of adding one. Both ways build a new
    // array and leave the one from the props as it is.
    if (batch) change(place < 0 ? [...ledgers, batch] : ledgers.with(place, batch));
  }

  return (
    <Rows>
      <AboveRows>
        <View style={styles.top}>
          <Text style={text.name}>会计处理</Text>
          <Text style={text.small}>{explained(category)}</Text>
          <Choices
            pairs
            options={localizedNames(TYPES)}
            chosen={accounting_type}
            onPress={changeType}
          />
        </View>
      </AboveRows>
      {accounting_type === 'single' ? (
        <DayRow
          label="确认日期"
          title="选择确认日期"
          value={ledgers[0]?.recg_time ?? day}
          limits={limits}
          onChange={(recg_time) => onChange(atOnce(recg_time))}
        />
      ) : (
        <>
          {ledgers.map((one, place) => (
            <Row
              key={one.recg_time}
              left={
                <RemoveButton
                  label={`删除${one.recg_time}`}
                  onPress={() => change(ledgers.toSpliced(place, 1))}
                />
              }
              role="group"
              onPress={() => edit(place)}
            >
              <Text style={[text.row, styles.day]}>{one.recg_time}</Text>
              <Text style={text.small}>确认金额 </Text>
              <Text style={text.amount}>{moneyOf(one.amount)}</Text>
            </Row>
          ))}
          <AddRow title="添加批次" onPress={() => edit()} />
        </>
      )}
    </Rows>
  );
}

const styles = StyleSheet.create({ top: { gap: 12 }, day: { flex: 1 } });
