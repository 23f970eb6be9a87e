import type { StyleProp, TextStyle } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  /** "剩余6课时" */
  children: string;
  style?: StyleProp<TextStyle>;
  /** How the numbers look. */
  figure?: StyleProp<TextStyle>;
}

/** A text of the server in which the numbers stand out. */
export const WithFigures = ({ children, style, figure = text.dayFigure }: Props) => (
  <Text style={[text.row, style]} numberOfLines={1} aria-label={children}>
    {children.split(/(\d+(?:\.\d+)?)/).map((part, place) =>
      place % 2 ? (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text keep their places
        <Text key={place} style={figure}>
          {` ${part} `}
        </Text>
      ) : (
        part
      ),
    )}
  </Text>
);
