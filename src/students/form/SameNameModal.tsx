import type { Closable } from '../../app/useModal';
import { Avatar } from '../../common/controls/Avatar';
import { ListRow } from '../../common/controls/ListRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import type { Student } from '../Student';
import { mobilesText } from './mobilesText';

/** Others have the name already: nothing is saved. */
export const SameNameModal = ({ students, close }: Closable & { students: Student[] }) => (
  <CommonBottomSheet
    title="存在同名学员,无法提交"
    dataSource={students}
    renderItem={(student) => (
      <ListRow
        left={<Avatar size={40} uri={student.avatar_uri} />}
        name={student.name}
        note={mobilesText(student)}
      />
    )}
  >
    <SheetButton title="知道了" onPress={close} />
  </CommonBottomSheet>
);
