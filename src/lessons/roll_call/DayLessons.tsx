import { sortBy } from 'es-toolkit/array';
import { StyleSheet, View } from 'react-native';
import { Layer } from '../../common/Layer';
import { RequestErrorView } from '../../common/load/RequestErrorView';
import { DayList } from './DayList';
import type { useRollCall } from './useRollCall';

/**
 * The lessons of the chosen day. Until they come, the last list stands in for them, dimmed; the ones
 * before stay drawn behind it, so that going back to them takes no time.
 */
export function DayLessons({ lists, list, error, ...day }: ReturnType<typeof useRollCall>) {
  const front = error ? undefined : lists.at(-1);
  return (
    <View style={styles.day}>
      {inLastingOrder(lists).map((one) => {
        const isFront = one === front;
        return (
          <Layer key={one.key} isFront={isFront} style={isFront && !list && styles.late}>
            <DayList
              date={one.date}
              list={one.list}
              isLate={isFront && !list}
              refreshing={isFront && day.refreshing}
              reload={day.reload}
            />
          </Layer>
        );
      })}
      {error && <RequestErrorView error={error} onPress={() => day.reload('overlay')} />}
    </View>
  );
}

/** A layer that changed its place would lose how far it is scrolled. */
const inLastingOrder = <Row extends { key: string }>(rows: Row[]) => sortBy(rows, ['key']);

const styles = StyleSheet.create({
  day: { flex: 1 },
  late: { opacity: 0.5, pointerEvents: 'none' },
});
