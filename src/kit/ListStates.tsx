/*
 * Shows `ListRow` heavy, with a value and with tags of two tones, then an `OptionRow` that is both
 * chosen and disabled. Only the first two rows have a press handler.
 */
import { toast } from '../app/NativeUtils/feedback';
import { ListRow } from '../common/controls/ListRow';
import { OptionRow } from '../common/controls/OptionRow';
import { Rows } from '../common/controls/Rows';
import { Tag } from '../common/controls/Tag';

export const ListStates = () => (
  <Rows>
    <ListRow heavy title="星河艺术中心" onPress={() => toast('星河艺术中心')} />
    <ListRow title="剩余课时" value="18课时" onPress={() => toast('剩余课时')} />
    <ListRow title="钢琴一对一" right={<Tag tone="blue" title="约课" />} />
    <ListRow title="声乐体验课" right={<Tag tone="grey" title="已结束" />} />
    <OptionRow several chosen disabled name="周子航" note="已在本班" />
  </Rows>
);
