import { StyleSheet, useWindowDimensions } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { widthOf } from '../../app/widthOf';

/** Whether a hint has no room beside what else its row holds: a label and an arrow, unless told otherwise. */
export const useIsTight = (hint?: string, beside = 108) =>
  widthOf(LocalizedString(hint)) * 16 > useWindowDimensions().width - 68 - beside;

/** How a hint looks in a text's place. A tight one is smaller. */
export const useHintLook = (hint?: string) => (useIsTight(hint) ? styles.long : styles.hint);

const hint = { color: color.hint };
const styles = StyleSheet.create({ hint, long: { ...text.caption, ...hint } });
