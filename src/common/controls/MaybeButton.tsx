import { View } from 'react-native';
import { CustomButton, type CustomButtonProps } from '../../app/CustomButton';

/** A button where there is something to press, otherwise only its looks. */
export const MaybeButton = (props: CustomButtonProps) =>
  props.onPress ? (
    <CustomButton {...props} />
  ) : (
    <View
      style={props.style}
      role={props.role}
      aria-selected={props['aria-selected']}
      testID={props.testID}
    >
      {props.children}
    </View>
  );
