import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { todayIs } from './Day';

function subscribe(onChange: () => void) {
  const subscription = AppState.addEventListener('change', onChange);
  return () => subscription.remove();
}

/** Today, also after a night in the background. */
export const useToday = () => useSyncExternalStore(subscribe, todayIs);
