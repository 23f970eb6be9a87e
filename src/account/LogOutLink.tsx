import { LocalizedString } from '../app/LocalizationUtils';
import { logOut } from './logOut';
import { TextLink } from './TextLink';

/** The way out, on pages that somebody without an org can't get past. */
export const LogOutLink = ({ onPress = () => logOut() }: { onPress?: () => void }) => (
  <TextLink title={LocalizedString('退出登录')} onPress={onPress} />
);
