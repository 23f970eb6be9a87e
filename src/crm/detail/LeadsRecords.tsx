import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { drawEach } from '../../common/list/drawEach';
import { Activities } from '../../growth/Activities';
import type { ActivityEntry } from '../../growth/LeadsActivity';
import { Section } from './Section';

interface Props {
  activities: ActivityEntry[];
  /** Also those that aren't recent. */
  all: boolean;
  onAll: (all: boolean) => void;
  openMenu: (entry: ActivityEntry) => void;
}

/** What was said to a lead, newest first. */
export const LeadsRecords = ({ activities, all, onAll, openMenu }: Props) => (
  <Section
    title="跟进记录"
    right={
      <CustomButton
        style={styles.all}
        hideShadowView
        hitSlop={12}
        role="checkbox"
        aria-checked={all}
        onPress={() => onAll(!all)}
      >
        <CheckDisc on={all} />
        <Text style={text.small}>显示所有</Text>
      </CustomButton>
    }
  >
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
  all: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  records: { paddingHorizontal: space.inside, paddingVertical: 16 },
});
