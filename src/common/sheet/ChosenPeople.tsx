/*
 * Draws a strip with the number of people chosen and, beside it, their avatars to scroll through.
 * Pressing one hands that person to `onPress`; the list itself belongs to the owner, and the strip
 * changes once new `people` come in. Its only state is whether it has room for a line of warnings.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { DeleteMark } from '../attachments/DeleteMark';
import { getUserNameStr } from '../CommonUtils/getUserNameStr';
import { Avatar } from '../controls/Avatar';
import { Nobody } from '../controls/Nobody';

/**
 * The least that must be known of somebody to be drawn. The callbacks get the owner's own, fuller
 * type.
 */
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

/**
 * Who has been chosen so far, side by side above a sheet's list. It always has its place, however many
 * there are: the list must not move under the finger that chooses.
 */
export function ChosenPeople<Someone extends Person>({ people, ...props }: Props<Someone>) {
  // Settled at the first render and kept from then on. Taking out the last person with a warning
  // therefore doesn't lower the strip and move the list below it.
  const [warns] = useState(() => people.some((person) => props.warning?.(person)));
  return (
    <View style={[styles.strip, warns && styles.high]}>
      <Text style={text.small}>已选{people.length}</Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.people}
      >
        {!people.length && <Nobody style={styles.nobody} />}
        {people.map((person) => {
          const name = getUserNameStr(person);
          // An empty word means no warning: it draws no line here and doesn't count for the height
          // either.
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

/**
 * The height of one line of text under an avatar. The strip is 56 + 16 = 72 high, or 88 with the
 * line for warnings.
 */
const LINE = 16;
/** An avatar with a name under it. */
const HEIGHT = 56 + LINE;

/**
 * The placeholder for nobody takes the room of a person: 40 wide with 6 on both sides makes the
 * same 52, and the margin below it stands for the name's own margin of 4 and its line of 16.
 */
const styles = StyleSheet.create({
  strip: {
    height: HEIGHT,
    paddingLeft: space.inside,
    paddingBottom: 8,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  high: { height: HEIGHT + LINE },
  nobody: {
    width: 40,
    height: 40,
    marginHorizontal: 6,
    marginBottom: 4 + LINE,
    borderRadius: 20,
    opacity: 0.5,
  },
  people: { gap: 4, paddingTop: 4, paddingRight: space.inside },
  person: { width: 52, alignItems: 'center' },
  mark: { position: 'absolute', top: -4, right: 2 },
  name: { ...text.caption, marginTop: 4, color: color.ink2 },
  warning: { marginTop: 0, color: color.leave },
});
