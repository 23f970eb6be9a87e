import type { ApiError } from '../../app/api';
import { Failure } from '../../app/Failure';

interface Props {
  error?: Pick<ApiError, 'code' | 'msg'>;
  onPress: () => void;
}

/** Stands where a page's content would, had it loaded. */
export const RequestErrorView = ({ error, onPress }: Props) => (
  <Failure text={messageOf(error)} onRetry={onPress} />
);

/** With the code in parentheses, unless the message brings its own. */
function messageOf({ code = 0, msg }: Partial<ApiError> = {}) {
  const message = msg || '网络开小差了~请检查网络后重试';
  return message.includes('(') && message.includes(')') ? message : `${message}(${code})`;
}
