/*
 * Draws the follow-up records of a lead in a section, with a control beside the title that
 * switches between the recent ones and all. It keeps no state: `onAll` only reports what was
 * chosen, and the rows change when the caller hands in other `activities`.
 */
import { StyleSheet, View } from 'react-native';
import { space } from '../../app/look';
import { drawEach } from '../../common/list/drawEach';
import { Activities } from '../../growth/Activities';
import { AllRecords } from '../../growth/AllRecords';
import type { ActivityEntry } from '../../growth/LeadsActivity';
import { Section } from './Section';

interface Props {
  /**
   * Drawn in the order given, without sorting; the entry at the highest index is marked as `last`.
   */
  activities: ActivityEntry[];
  /** Also those that aren't recent. */
  all: boolean;
  onAll: (all: boolean) => void;
  openMenu: (entry: ActivityEntry) => void;
}

/** What was said to a lead, newest first. */
export const LeadsRecords = ({ activities, all, onAll, openMenu }: Props) => (
  <Section title="跟进记录" right={<AllRecords on={all} onChange={onAll} />}>
    <View style={styles.records}>
      {drawEach(activities, (entry, place) => (
        <Activities
          data={entry}
          opActivitySheet={openMenu}
          last={place === activities.length - 1}
        />
      ))}
    </View>
  </Section>
);

const styles = StyleSheet.create({
  records: { paddingHorizontal: space.inside, paddingVertical: 16 },
});
