import { useEffect, useState } from 'react';
import { AppState, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { checkBundleUpdate } from './bundleUpdate';
import { emit, listen, useEvent } from './events';
import { heedTouches } from './front';
import { launchPage } from './launchPage';
import { PageInstanceManager } from './PageInstanceManager';
import { Route } from './Route';
import { type AppWindow, WindowContext, type WindowProps } from './WindowParams';

/** Hands the shell's word of a newer bundle to the first window. */
listen('checkoutUpdate', () => {
  const [firstInstanceId = ''] = PageInstanceManager.getAll();
  emit('checkout_pushy_update', { firstInstanceId });
});

/** Something may have been done on a web page, or while another app was in front. */
const lookAgain = () => emit('may_have_changed');
listen('refreshStudentOrderDetail', lookAgain);
listen('refreshStudentOrderPaySuccess', lookAgain);
AppState.addEventListener('change', (state) => {
  if (state === 'active') lookAgain();
});

/** What every native window shows: a page of the table, or one of the home tabs. */
export function Root({
  vcIdentifier = '',
  is_debug = false,
  getParams = {},
  ...props
}: WindowProps) {
  const [params] = useState(() => launchPage(getParams));
  const { pageName = '', isTab = false } = params;
  const [appWindow] = useState<AppWindow>({ vcIdentifier, is_debug, isTab, isOpen: true });
  useEffect(
    () => () => {
      appWindow.isOpen = false;
    },
    [appWindow],
  );
  useBundleUpdate(pageName);

  return (
    <SafeAreaProvider>
      <StatusBar barStyle="dark-content" />
      <WindowContext value={appWindow}>
        <View style={StyleSheet.absoluteFill} {...heedTouches}>
          <Route params={params} onPages={props.onPages} />
        </View>
      </WindowContext>
    </SafeAreaProvider>
  );
}

/** The first window looks for a newer bundle: when it opens, and when the shell asks. */
function useBundleUpdate(pageName: string) {
  const [id] = useState(
    () => `${pageName || 'App'}_${Date.now()}_${Math.random().toString(36).slice(2, 11)}`,
  );
  useEvent('checkout_pushy_update', ({ firstInstanceId }) => {
    if (firstInstanceId === id) checkBundleUpdate();
  });
  useEffect(() => {
    PageInstanceManager.register(id);
    return () => void PageInstanceManager.unregister(id);
  }, [id]);
}
