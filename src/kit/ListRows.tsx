/*
 * Shows `ListRow` in two forms: an icon row that can be pressed, and a student row with an avatar,
 * note and check but no press handler.
 */
import Bell from 'lucide-react-native/icons/bell';
import { toast } from '../app/NativeUtils/feedback';
import { Avatar } from '../common/controls/Avatar';
import { CheckDisc } from '../common/controls/CheckDisc';
import { ListRow } from '../common/controls/ListRow';
import { Rows } from '../common/controls/Rows';

export const ListRows = () => (
  <Rows>
    <ListRow icon={Bell} title="消息" onPress={() => toast('消息')} />
    <ListRow
      left={<Avatar size={40} uri="mlocal_image=陈" />}
      title="陈思远"
      note="剩余18课时"
      right={<CheckDisc on />}
    />
  </Rows>
);
