/*
 * Loads the org for the tab and holds the unread count beside it in a state of its own. The count
 * is set by a request and by an event, and whichever comes last wins.
 */
import { useState } from 'react';
import { checkBundleUpdate } from '../../app/bundleUpdate';
import { useEvent } from '../../app/events';
import { refreshUnReadMsgCount } from '../../app/NativeUtils/messages';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { useAppWindow } from '../../app/WindowParams';
import { useLoad } from '../../common/load/useLoad';
import { refreshOrg } from '../refreshOrg';

/** The user's place in the org, with the messages that wait to be read. */
export function useMy() {
  const { is_debug } = useAppWindow();
  const [unread, setUnread] = useState(0);
  useEvent('refreshMessageCount', ({ count = 0 }) => setUnread(count));

  const loaded = useLoad((loading) => {
    // Neither this check nor the count is awaited, so the reply about the org alone decides when
    // the load ends.
    if (IS_ANDROID && !is_debug) checkBundleUpdate();
    if (loading) refreshUnReadMsgCount().then(setUnread);
    return refreshOrg(loading);
  });
  return { ...loaded, unread };
}
