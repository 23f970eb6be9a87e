import type { Closable } from '../../app/useModal';
import { Avatar } from '../../common/controls/Avatar';
import { ListRow } from '../../common/controls/ListRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import type { Student } from '../Student';

/** Others have the name already: nothing is saved. */
export const SameNameModal = ({ students, close }: Closable & { students: Student[] }) => (
  <CommonBottomSheet
    title="存在同名学员,无法提交"
    dataSource={students}
    renderItem={({ name, avatar_uri, mobiles = [] }) => (
      <ListRow
        left={<Avatar size={40} uri={avatar_uri} />}
        title={name}
        note={mobiles.flatMap(({ mobile }) => mobile || []).join('，')}
      />
    )}
  >
    <SheetButton title="知道了" onPress={close} />
  </CommonBottomSheet>
);
