import { useEffect } from 'react';
import type { ApiError } from '../../app/api';
import { useOpened } from '../../app/useModal';
import { useLoad } from '../load/useLoad';

/** Closes a modal that has nothing to open with. The user has been told why. */
export function useCloseOn(error?: ApiError) {
  const { close } = useOpened();
  useEffect(() => {
    if (error) close();
  }, [error, close]);
}

/** What a modal needs before it shows: nothing until that has come, then its data. */
export function useModalData<Data>(load: () => Promise<Data>) {
  const { data, error } = useLoad(load, { again: false });
  useCloseOn(error);
  return data;
}
