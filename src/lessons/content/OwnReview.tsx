import Trash from 'lucide-react-native/icons/trash-2';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, icon, space, text } from '../../app/look';
import { Text } from '../../app/Text';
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
        <IconButton
          icon={Trash}
          look={{ ...icon.small, color: color.red }}
          label={`删除${name}的补充`}
          onPress={onDelete}
        />
      </View>
    }
  />
);

const styles = StyleSheet.create({
  top: {
    height: 44,
    marginBottom: -12,
    paddingLeft: space.inside,
    paddingRight: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  name: { ...text.name, flex: 1, color: color.blue },
});
