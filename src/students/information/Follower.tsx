/*
 * Draws one row with an avatar, a name kept to one line, an optional note and, if the caller
 * passes an action, a button for more.
 */
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';

interface Props {
  /**
   * Also ends the label of the button, so each row's button can be told apart by name.
   */
  name: string;
  avatar_uri?: string;
  note?: string;
  /** Left out, nothing can be done with them. */
  onMore?: () => void;
}

/** Somebody who follows a student in WeChat. */
export const Follower = ({ name, avatar_uri, note, onMore }: Props) => (
  <View style={styles.row}>
    <Avatar size={40} uri={avatar_uri} />
    <View style={styles.texts}>
      <Text style={text.row} numberOfLines={1}>
        {name}
      </Text>
      {!!note && <Text style={text.small}>{note}</Text>}
    </View>
    {onMore && (
      <IconButton icon={Ellipsis} look={icon.small} label={`更多${name}`} onPress={onMore} />
    )}
  </View>
);

/**
 * The texts take all the width that is left, which keeps the button at the edge.
 */
const styles = StyleSheet.create({
  row: { minHeight: 56, gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
