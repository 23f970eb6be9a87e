/*
 * Puts a student's name and a remove button above a long text field. The other props, with the
 * attachments editor among them as children, go straight on to `LongText`. The label and `above`
 * follow the spread, so a caller can't replace them.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { LongText } from '../../common/form/LongText';

interface Props extends ComponentProps<typeof LongText> {
  name: string;
  onDelete: () => void;
}

/** What a batch review says to one of its students alone. */
export const OwnReview = ({ name, onDelete, ...input }: Props) => (
  <LongText
    {...input}
    accessibilityLabel={`对${name}的补充`}
    above={
      <View style={styles.top}>
        <Text style={styles.name} numberOfLines={1}>
          @{name}
        </Text>
        <RemoveButton label={`删除${name}的补充`} onPress={onDelete} />
      </View>
    }
  />
);

const styles = StyleSheet.create({
  top: {
    height: 44,
    marginBottom: -12,
    paddingLeft: space.inside,
    paddingRight: space.inside,
    flexDirection: 'row',
    alignItems: 'center',
  },
  name: { ...text.name, flex: 1, color: color.blue },
});
