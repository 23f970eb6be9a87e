/*
 * Draws one card with a block for each lead, in the order given. The tags for a trial lesson and a
 * paid order sit in the line of the intention, so they appear only with one. An empty list still
 * draws the titled card, so leaving it out is up to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import { Tag } from '../../common/controls/Tag';
import type { FollowedLead } from '../StudentDetailInfo';

/** Who still talks with the student about enrolling, and how it stands. */
export const FollowedLeads = ({ leads }: { leads: FollowedLead[] }) => (
  <Card title="跟进中线索">
    <View style={styles.leads}>
      {leads.map(({ intention, salesman, have_trial_lesson, have_paid_order }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: leads have no ids here
        <View key={place} style={styles.lead}>
          {!!intention && (
            <View style={styles.line}>
              <Text style={[text.body, styles.intention]}>意向级别：{intention}</Text>
              {have_trial_lesson && <Tag tone="orange" title="有试听安排" />}
              {have_paid_order && <Tag tone="grey" title="已成单" />}
            </View>
          )}
          {!!salesman?.name && <Text style={text.body}>跟进人：{salesman.name}</Text>}
        </View>
      ))}
    </View>
  </Card>
);

/**
 * `intention` takes the width that is left, which moves the tags to the end of the line.
 */
const styles = StyleSheet.create({
  leads: { gap: 12 },
  lead: { gap: 4 },
  line: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  intention: { flex: 1 },
});
