import { useLayoutEffect, useState } from 'react';
import type { ApiError } from '../../app/api';
import { Failure } from '../../app/Failure';
import { UNEXPLAINED } from '../../app/request1';

interface Props {
  error?: Pick<ApiError, 'code' | 'msg'> & Partial<ApiError>;
  onPress: () => void;
}

/** Stands where a page's content would, had it loaded. */
export function RequestErrorView({ error, onPress }: Props) {
  const [first] = useState(error);
  useLayoutEffect(() => {
    if (first) first.isTold = true; // a retry that fails is told by a toast
  }, [first]);
  return <Failure text={messageOf(error)} onRetry={onPress} />;
}

/** With the code in parentheses, unless the message brings its own. */
function messageOf({ code = 0, msg }: Partial<ApiError> = {}) {
  const message = msg || UNEXPLAINED;
  return message.includes('(') && message.includes(')') ? message : `${message}(${code})`;
}
