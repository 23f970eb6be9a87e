import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { widthOf } from '../../app/widthOf';

/** How a hint looks in a text's place. One that a narrow phone would break is smaller. */
export const hintLook = (hint = '') => (widthOf(hint) > 9 ? styles.long : styles.hint);

const hint = { color: color.hint };
const styles = StyleSheet.create({ hint, long: { ...text.caption, ...hint } });
