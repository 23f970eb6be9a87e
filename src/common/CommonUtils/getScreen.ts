import { Dimensions, Platform } from 'react-native';
import { writeLog } from '../../app/NativeUtils/feedback';

const IS_PHONE = Platform.OS === 'android' || (Platform.OS === 'ios' && !Platform.isPad);

/** The screen's size in points, with its pixel ratio. A phone tells it as held upright. */
export function getScreen() {
  const { width, height, scale } = Dimensions.get('screen');
  if (width <= height) return { width, height, scale };
  if (IS_PHONE) return { width: height, height: width, scale };
  writeLog('获取屏幕宽高问题', `width:${width},height:${height}`);
  return { width, height, scale };
}
