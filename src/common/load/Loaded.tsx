import type { ReactNode } from 'react';
import type { ApiError } from '../../app/api';
import { RequestErrorView } from './RequestErrorView';

interface Props<Data> {
  data?: Data;
  error?: ApiError;
  reload: () => void;
  children: (data: Data) => ReactNode;
}

/** What `useLoad` brought: nothing yet, the content, or the failure with its retry. */
export function Loaded<Data>({ data, error, reload, children }: Props<Data>) {
  if (data) return children(data);
  return error && <RequestErrorView error={error} onPress={() => reload()} />;
}
