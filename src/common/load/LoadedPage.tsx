import type { ReactNode } from 'react';
import type { ApiError } from '../../app/api';
import { Page } from '../../app/Page';
import { Loaded } from './Loaded';

interface Props<Data> {
  /** Until there is data. */
  title?: string;
  data?: Data;
  error?: ApiError;
  reload: () => void;
  children: (data: Data) => ReactNode;
}

/**
 * `Loaded` around a form that draws its own `Page`, as it begins with what the server tells. Until
 * then, or after a failure, an empty page stands in.
 */
export const LoadedPage = <Data,>({ title, children, ...loaded }: Props<Data>) =>
  loaded.data ? (
    children(loaded.data)
  ) : (
    <Page title={title}>
      <Loaded {...loaded}>{() => null}</Loaded>
    </Page>
  );
