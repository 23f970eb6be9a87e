import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { DeleteMark } from '../attachments/DeleteMark';
import { getUserNameStr } from '../CommonUtils/getUserNameStr';
import { Avatar } from '../controls/Avatar';

interface Person {
  id: number;
  name?: string;
  mobile?: string;
  avatar_uri?: string | null;
}
interface Props<Someone> {
  people: Someone[];
  /** What has to be known of somebody, in a word. */
  warning?: (person: Someone) => string;
  /** Takes somebody out again. */
  onPress: (person: Someone) => void;
}

/** Who has been chosen so far, side by side above a sheet's list. */
export function ChosenPeople<Someone extends Person>({ people, ...props }: Props<Someone>) {
  if (!people.length) return null;
  return (
    <View style={styles.strip}>
      <Text style={text.small}>已选{people.length}</Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.people}
      >
        {people.map((person) => {
          const name = getUserNameStr(person);
          const warning = props.warning?.(person);
          return (
            <CustomButton
              key={person.id}
              style={styles.person}
              hideShadowView
              accessibilityLabel={`移除${name}`}
              onPress={() => props.onPress(person)}
            >
              <Avatar size={40} uri={person.avatar_uri} />
              <DeleteMark style={styles.mark} />
              <Text style={styles.name} numberOfLines={1}>
                {name}
              </Text>
              {!!warning && <Text style={[styles.name, styles.warning]}>{warning}</Text>}
            </CustomButton>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    paddingLeft: space.inside,
    paddingBottom: 8,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  people: { gap: 4, paddingTop: 4, paddingRight: space.inside },
  person: { width: 52, alignItems: 'center' },
  mark: { position: 'absolute', top: -4, right: 2 },
  name: { ...text.caption, marginTop: 4, color: color.ink2 },
  warning: { marginTop: 0, color: color.leave },
});
