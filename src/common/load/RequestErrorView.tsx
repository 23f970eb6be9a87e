import type { ApiError } from '../../app/api';
import { Failure } from '../../app/Failure';
import { UNEXPLAINED } from '../../app/request1';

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
  const message = msg || UNEXPLAINED;
  return message.includes('(') && message.includes(')') ? message : `${message}(${code})`;
}
