import { StyleSheet } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  title?: string;
  /** In place of a title: a name that somebody gave. */
  name?: string;
  note?: string;
}

/** A title that says a little more under itself, for the `middle` of a page's header. */
export const TwoLineTitle = ({ title, name, note }: Props) => (
  <>
    <Text style={[text.name, styles.title]} numberOfLines={1} role="heading">
      {name || LocalizedString(title)}
    </Text>
    {!!note && (
      <Text style={[text.caption, styles.note]} numberOfLines={1}>
        {note}
      </Text>
    )}
  </>
);

const styles = StyleSheet.create({
  title: { lineHeight: 21, textAlign: 'center' }, // clear of the edges of the header
  note: { lineHeight: 15, textAlign: 'center' },
});
