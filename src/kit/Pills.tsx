/*
 * Turns five titles into actions, each showing its own title as a toast, with the first pill in
 * blue.
 */
import { toast } from '../app/NativeUtils/feedback';
import { ActionPills } from '../common/controls/ActionPills';
import { Rows } from '../common/controls/Rows';

const TITLES = ['修改签到状态', '其他签到方式', '补课', '临时调课', '移除学员'];

export const Pills = () => (
  <Rows>
    <ActionPills
      firstIsBlue
      actions={TITLES.map((title) => ({ title, onPress: () => toast(title) }))}
    />
  </Rows>
);
