import { useNavigation } from '@react-navigation/native';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { TextLink } from '../TextLink';

/** The quiet way to the end of an account. */
export function LogOffLink() {
  const navigation = useNavigation();
  const open = () => jumpPage(navigation, 'logOff');
  return <TextLink title="申请注销" look={text.small} tint={color.hint} onPress={open} />;
}
