/*
 * Lists court entries page by page and starts both ways of checking a code. The typing page does
 * its own lookup and reports an entry through the event refresh_court_entry_record_list. The
 * scanner only gets check as a callback, so the lookup and the sheet for a scanned code belong to
 * this page. After an entry the list is loaded anew; no row is added by hand.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useEvent } from '../../app/events';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Facts } from '../../common/controls/Facts';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import { type CourtEntry, getBookingInfo, getCourtsRecord } from '../CourtEntryApi';
import { CourtEntryVerifyPassModal } from './CourtEntryVerifyPassModal';
import { bookingFacts, entryFacts } from './courtFacts';

/** Who came to the courts with a booking, and the two ways to let somebody in. */
export default function CourtEntryRecordList() {
  const navigation = useNavigation();
  const openModal = useModal();
  // open is taken out so that the rest can be spread into PagedList.
  const { open, ...list } = useCursorList({
    load: async (cursor, loading) => {
      const { court_entry_records = [], next_cursor } = await getCourtsRecord(cursor, loading);
      // Entries have no ids, and two may fall on one second.
      const idOf = (place: number) => `${cursor.next_cursor ?? ''}#${place}`;
      // The id joins the page's cursor and the place in that page: the first page has #0, #1 and
      // so on, and a page fetched with cursor 170 begins with 170#0. Places alone would repeat on
      // each page.
      const entries = court_entry_records.map((entry, place) => ({ ...entry, id: idOf(place) }));
      return { entries, next_cursor };
    },
    rows: ({ entries }) => entries,
    id: ({ id }) => id,
    shortIsLast: true,
  });
  useEvent('refresh_court_entry_record_list', () => list.reload(undefined, false));

  // If the code is unknown, getBookingInfo rejects before the sheet opens, and the user stays on
  // the list.
  const check = useOneAtATime(async (passcode: string) => {
    const info = await getBookingInfo({ passcode });
    const way = 'qrcode';
    // The sheet answers with 'entered' after a successful entry; closing it otherwise leaves the
    // list as it is.
    if (await openModal(CourtEntryVerifyPassModal, { passcode, way, info })) list.reload();
  });

  return (
    <Page>
      <PagedList {...list} apart row={Entry} empty="暂无数据" />
      <BottomBar>
        <Button
          kind="secondary"
          title="手动输入"
          onPress={() => jumpPage(navigation, 'court_entry_input')}
        />
        <View style={styles.wide}>
          <Button
            title="二维码检票"
            onPress={() => jumpPage(navigation, 'court_entry_scan', { scanQRcodeSucccess: check })}
          />
        </View>
      </BottomBar>
    </Page>
  );
}

/**
 * An item is the booking itself with the entry in its record. The two sets of facts have no label
 * in common, so neither overwrites the other.
 */
const Entry = ({ item }: { item: CourtEntry }) => (
  <View style={styles.entry}>
    <Facts facts={{ ...bookingFacts(item), ...entryFacts(item.record) }} />
  </View>
);

const styles = StyleSheet.create({ wide: { flex: 2, flexDirection: 'row' }, entry: { flex: 1 } });
