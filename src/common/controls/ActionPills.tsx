/*
 * Turns a list of actions into wrapping, equally high buttons. Actions without a title are dropped
 * first, and both the blue one and the empty case are decided on what remains.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Action {
  /**
   * Undefined or empty hides the action, so a caller can pass a condition's result. It is also the
   * button's key, so two shown actions must not share a title.
   */
  title?: string;
  onPress: () => void;
}
interface Props {
  actions: Action[];
  /** The first is what most people come for. */
  firstIsBlue?: boolean;
}

/** Several things to do with what a card shows. The buttons fill each line; one without a title isn't there. */
export function ActionPills({ actions, firstIsBlue }: Props) {
  const shown = actions.filter(({ title }) => title);
  // Without this the padding of `options` would leave an empty strip in the card.
  if (!shown.length) return null;
  return (
    <View style={styles.options}>
      {shown.map(({ title, onPress }, place) => {
        // Counted among the shown ones: if the first action has no title, the second turns blue.
        const isBlue = firstIsBlue && place === 0;
        return (
          <CustomButton
            key={title}
            style={[styles.option, isBlue && styles.blue]}
            onPress={onPress}
            accessible
          >
            <Text style={[text.tabName, isBlue && styles.onBlue]} numberOfLines={1}>
              {LocalizedString(title)}
            </Text>
          </CustomButton>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  options: {
    padding: space.inside,
    paddingTop: 16,
    gap: 8,
    flexDirection: 'row',
    flexWrap: 'wrap',
  },
  option: {
    height: 44,
    flexGrow: 1,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: color.bg,
  },
  blue: { backgroundColor: color.blue },
  onBlue: { color: color.card },
});
