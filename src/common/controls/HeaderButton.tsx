import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  title: string;
  /** Plain text, where the blue button stands elsewhere on the screen. */
  plain?: boolean;
  /** A white button, for what people seldom come for. */
  quiet?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** The action at the right of a page's header. */
export const HeaderButton = ({ title, plain, quiet, disabled, onPress }: Props) => (
  <CustomButton
    style={plain ? styles.plain : [styles.pill, quiet && styles.quiet]}
    hitSlop={7}
    disabled={disabled}
    onPress={onPress}
    accessible
  >
    <Text style={plain ? text.tab : quiet ? text.bodyName : styles.title}>
      {LocalizedString(title)}
    </Text>
  </CustomButton>
);

const styles = StyleSheet.create({
  plain: { height: 30, paddingHorizontal: 12, justifyContent: 'center' },
  pill: {
    height: 30,
    minWidth: 55,
    marginRight: 12,
    paddingHorizontal: 15,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.blue,
  },
  quiet: { backgroundColor: color.card },
  title: { ...text.bodyName, color: color.card },
});
