import { StyleSheet, useWindowDimensions } from 'react-native';
import { color, text } from '../../app/look';
import { widthOf } from '../../app/widthOf';

/** How a hint looks in a text's place. One that would break beside its label is smaller. */
export function useHintLook(hint = '') {
  const room = useWindowDimensions().width - 176;
  return widthOf(hint) * 16 > room ? styles.long : styles.hint;
}

const hint = { color: color.hint };
const styles = StyleSheet.create({ hint, long: { ...text.caption, ...hint } });
