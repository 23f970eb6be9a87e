/*
 * Lists the user's picture, name and mobile, all read from local data through `useFromShell`. The
 * picture is changed right here, while the name and the mobile lead to pages of their own.
 */
import { useNavigation } from '@react-navigation/native';
import { getLocalStaff, getLocalUserMobile } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { changePicture } from '../../common/attachments/changePicture';
import { Avatar } from '../../common/controls/Avatar';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { requestChangeProfileProperty } from '../AccountApi';
import { useFromShell } from '../useFromShell';

/** What others see of the user, and the mobile they log in with. */
export default function UserInfoEdit() {
  const navigation = useNavigation();
  // The record may be missing, hence the `staff?.` below: the row then gets no name and the avatar
  // no address.
  const [staff, refreshStaff] = useFromShell(getLocalStaff);
  const [mobile] = useFromShell(getLocalUserMobile);

  const changeAvatar = () =>
    changePicture('选择图像照片', async ({ key: avatar }) => {
      await requestChangeProfileProperty({ avatar });
      // Rereads the local record so that the new picture shows without leaving the page. It has to
      // follow the request: if that fails, this is skipped and the old picture stays.
      refreshStaff();
    });

  return (
    <Page>
      <Scroll>
        <Rows>
          <ListRow
            title="头像"
            right={<Avatar size={40} uri={staff?.avatar_uri} />}
            onPress={changeAvatar}
          />
          <ListRow
            title="姓名"
            value={staff?.name}
            onPress={() => jumpPage(navigation, 'update_user_name')}
          />
        </Rows>
        <Rows>
          <ListRow
            title="手机号"
            value={mobile}
            onPress={() => jumpPage(navigation, 'show_user_mobile')}
          />
        </Rows>
      </Scroll>
    </Page>
  );
}
