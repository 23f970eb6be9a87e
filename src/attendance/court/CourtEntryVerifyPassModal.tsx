/*
 * Shows a booking that the caller has already looked up, and records the entry when it is
 * confirmed. It closes with 'entered' only after the request has succeeded, which is how callers
 * tell an entry from a sheet that was just closed.
 */
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Facts } from '../../common/controls/Facts';
import { useSubmit } from '../../common/form/useSubmit';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { type CourtBookingInfo, requestEntryCourt } from '../CourtEntryApi';
import { bookingFacts } from './courtFacts';

/**
 * way takes its type from the request's own parameters, so the two can't drift apart.
 */
interface Props extends Closable<'entered'>, Pick<Parameters<typeof requestEntryCourt>[0], 'way'> {
  /** The code that the booking was found by. */
  passcode: string;
  info: CourtBookingInfo;
}

/** Shows the booking behind a code, and lets the customer in. */
export function CourtEntryVerifyPassModal({ passcode, way, info, close }: Props) {
  // The count is of entries already made, and the sheet shows the one about to happen: 0 reads as
  // 第 1 次.
  const { student_order_id, court_entry_records_count = 0 } = info;
  const enter = useSubmit(async () => {
    // A rejection skips close, so the sheet stays open for another try. Without an order id the
    // key is left out altogether, as spreading undefined adds nothing.
    await requestEntryCourt({ passcode, way, ...(student_order_id && { student_order_id }) });
    close('entered');
  });
  const count = (
    <>
      第<Text style={styles.count}> {court_entry_records_count + 1} </Text>次
    </>
  );
  return (
    <CommonBottomSheet title="验票已成功,可入场">
      <View style={styles.facts}>
        <Facts facts={{ ...bookingFacts(info), '验票次数: ': count }} />
      </View>
      <SheetButton title="确认入场" onPress={enter} />
    </CommonBottomSheet>
  );
}

const styles = StyleSheet.create({
  facts: { paddingHorizontal: space.inside },
  count: { ...text.dayFigure, color: color.red },
});
