/*
 * Lists the entry records of a booked court in a bottom sheet. The staff member of a record is
 * flattened to a name before `entryFacts` turns the record into facts; where there is no staff
 * member, the name is undefined.
 */
import { StyleSheet, View } from 'react-native';
import { space } from '../../app/look';
import type { Closable } from '../../app/useModal';
import { entryFacts } from '../../attendance/court/courtFacts';
import { Facts } from '../../common/controls/Facts';
import { Row } from '../../common/controls/Row';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import type { CourtOrderEntry } from '../../orders/StudentOrderApi/detail';

/** Who has come with a booked court, and when. */
export const CourtEntryRecordModal = ({ records }: Closable & { records: CourtOrderEntry[] }) => (
  <CommonBottomSheet
    title="入场记录"
    dataSource={records}
    renderItem={({ op_staff, ...record }) => (
      <Row>
        <View style={styles.facts}>
          <Facts facts={entryFacts({ ...record, op_staff_name: op_staff?.name })} />
        </View>
      </Row>
    )}
  />
);

/**
 * Lets the facts take the full width of the row.
 */
const styles = StyleSheet.create({ facts: { flex: 1, paddingVertical: space.card } });
