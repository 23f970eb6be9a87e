/*
 * Reads the nearby networks as a JSON string, sorts them by signal and lists them. A tap hands the
 * name to `didSelectedWifi` and goes back; without that callback a tap does nothing.
 */
import { sortBy } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { getWiFiSSIDList } from '../../app/NativeUtils/device';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';

/** As phones tell it: each names some of these. A larger signal is a stronger one. */
interface Network {
  SSID?: string;
  ssid?: string;
  rssi?: number;
  level?: number;
}

async function findNetworks() {
  // A falsy answer and a JSON `null` both end as an empty list, while malformed JSON throws.
  const networks: Network[] = JSON.parse((await getWiFiSSIDList()) || '[]') ?? [];
  // Negated because `sortBy` ascends: -40 becomes 40 and so comes before -70, which becomes 70.
  // With neither value, or with 0, the key is Infinity and the network goes last. Ids are
  // positions in the sorted list, since names may repeat or be empty.
  const strongest = sortBy(networks, [({ rssi, level }) => -(rssi || level || -Infinity)]);
  return strongest.map(({ SSID, ssid, rssi, level }, id) => ({
    id,
    name: SSID || ssid || '',
    signal: level || rssi,
  }));
}
type Row = Awaited<ReturnType<typeof findNetworks>>[number];

/** The networks around the phone. */
export default function WifiList({
  didSelectedWifi,
}: {
  didSelectedWifi?: (name: string) => void;
}) {
  const goBack = useGoBack();
  const networks = useWholeList({
    again: false,
    load: findNetworks,
    rows: (rows) => rows,
    id: ({ id }: Row) => id,
    open: ({ name }) => {
      if (!didSelectedWifi) return;
      didSelectedWifi(name);
      goBack();
    },
  });
  return (
    <Page>
      <PagedList {...networks} row={NetworkRow} empty="暂无数据" />
    </Page>
  );
}

const NetworkRow = ({ item: { name, signal } }: { item: Row }) => (
  <View style={styles.row}>
    <Text style={styles.name} numberOfLines={1}>
      {name}
    </Text>
    {!!signal && <Text style={text.small}>信号强度：{signal}</Text>}
  </View>
);

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  name: { ...text.name, flex: 1 },
});
