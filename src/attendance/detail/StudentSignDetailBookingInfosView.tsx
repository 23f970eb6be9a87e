/*
 * Draws a card with the venue's name and a line for each booked item, or nothing when there are no
 * items.
 */
import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import type { SignDetail } from '../SignDetail';

/** Which venue was booked, and when. */
export function StudentSignDetailBookingInfosView({ booking_infos = {} }: SignDetail) {
  const { venue_name, item_descs = [] } = booking_infos;
  // A venue name alone doesn't bring up the card; it takes at least one item.
  if (!item_descs.length) return null;
  return (
    <Card title="场地">
      <Text style={text.bodyName}>{venue_name}</Text>
      {item_descs.map((item) => (
        <Text key={item} style={styles.item}>
          {item}
        </Text>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({ item: { ...text.body, color: color.ink2 } });
