import { LocalizedString } from '../app/LocalizationUtils';
import { askToLogOut } from './askToLogOut';
import { TextLink } from './TextLink';

/** The way out, on pages that somebody without an org can't get past. */
export const LogOutLink = ({ onPress = () => askToLogOut() }: { onPress?: () => void }) => (
  <TextLink title={LocalizedString('退出登录')} onPress={onPress} />
);
