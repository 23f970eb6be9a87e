/*
 * Draws one row with a campus principal's avatar and name; with `onPress` it also shows the word
 * for replacing them, without it the row is for reading only.
 */
import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { Avatar } from '../../common/controls/Avatar';
import { Row } from '../../common/controls/Row';
import type { CampusInfos } from '../OrgApi/info';

interface Props {
  lead: NonNullable<CampusInfos['org_lead']>;
  /** Puts somebody else in their place. */
  onPress?: () => void;
}

/** Who leads a campus. */
export const LeadRow = ({ lead, onPress }: Props) => (
  <Row height={64} onPress={onPress}>
    <Text style={[text.row, styles.title]}>校区校长</Text>
    <Avatar size={40} uri={lead.avatar_uri} />
    <Text style={[text.body, styles.name]} numberOfLines={1}>
      {getUserNameStr(lead)}
    </Text>
    {onPress && <Text style={[text.body, styles.change]}>更换</Text>}
  </Row>
);

/**
 * The automatic margin after the title pushes the rest to the right edge. `flexShrink` lets a long
 * name be cut to its single line, so that it doesn't push the last word out of the row.
 */
const styles = StyleSheet.create({
  title: { marginRight: 'auto', paddingRight: 8 },
  name: { flexShrink: 1, marginLeft: 4, color: color.ink2 },
  change: { marginLeft: 8, color: color.blue },
});
