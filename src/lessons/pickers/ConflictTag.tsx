import { Tag } from '../../common/controls/Tag';

/** A teacher or a room is taken at the time that is asked about. */
export const ConflictTag = () => <Tag title="时间冲突" tone="red" />;
