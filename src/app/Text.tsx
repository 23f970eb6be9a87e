import { Text as NativeText, type TextProps } from 'react-native';
import { IS_ANDROID } from './NativeUtils/system';

/** Android draws some faces cut off unless a text asks for the system's own. */
const base = IS_ANDROID ? { fontFamily: '' } : undefined;

/** Every text of the app. It keeps its size, whatever the system's font size is. */
export const Text = ({ style, ...props }: TextProps) => (
  <NativeText allowFontScaling={false} style={base ? [base, style] : style} {...props} />
);
