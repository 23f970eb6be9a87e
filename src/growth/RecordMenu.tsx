import { pick } from 'es-toolkit';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { IconButton } from '../app/IconButton';
import { chooseAction } from '../common/choose';

/** What the user may do with a record, as its reply says. */
export type MenuKey = 'edit' | 'delete' | 'share';

interface Props {
  menu?: MenuKey[];
  edit: () => void;
  remove: () => void;
}

/** In the header of a record's page: changes or deletes it. Not there for whoever may do neither. */
export function RecordMenu({ menu = [], edit, remove }: Props) {
  const actions = { edit: ['编辑', edit], delete: ['删除', remove] } as const;
  const offered = Object.values(pick(actions, menu as (keyof typeof actions)[]));
  if (!offered.length) return null;
  const words = { title: '请选择要进行的操作' };
  return (
    <IconButton
      icon={Ellipsis}
      label="更多"
      onPress={() => chooseAction(Object.fromEntries(offered), words)}
    />
  );
}
