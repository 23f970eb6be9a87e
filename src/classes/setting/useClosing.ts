import { useState } from 'react';
import { ask } from '../../common/ask';
import { useSubmit } from '../../common/form/useSubmit';
import { sendConfirmed } from '../../common/load/sendConfirmed';
import { type ClassSetting, requestUpdateClassClosed } from '../ClassSettingApi';

/** The switch that closes a class or opens it again. It moves at once, and back if nothing came of it. */
export function useClosing({ id, closed = false }: ClassSetting, reload: () => Promise<unknown>) {
  const [wanted, setWanted] = useState<boolean>();

  const change = useSubmit(async (closed: boolean) => {
    setWanted(closed);
    try {
      const done = await sendConfirmed(
        (more) => requestUpdateClassClosed({ id, closed, ...more }),
        async (question) => (await ask(question)) && { confirm_closed: true as const },
      );
      if (done) await reload();
    } finally {
      setWanted(undefined);
    }
  });
  return { closed: wanted ?? closed, change };
}
