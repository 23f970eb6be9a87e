import {
  CommonActions,
  type NavigationProp,
  type NavigationState,
  type ParamListBase,
  StackActions,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { useCallback } from 'react';
import { Keyboard } from 'react-native';
import { closeWindow, pushPage } from './NativeUtils/windows';
import type { Given, PageName, PageParams } from './pageTable';
import { stopAudio } from './SoundManager';
import { leave } from './sender';
import { useAppWindow } from './WindowParams';

export type Navigation = Pick<NavigationProp<ParamListBase>, 'dispatch'>;

/** When a page was last opened. */
export const lastPush = { time: 0 };

/** Opens a page of the page table in this window. Two quick taps open one page. */
export function jumpPage<Name extends PageName>(
  navigation: Navigation,
  name: Name,
  ...[params]: Given<PageParams<Name>>
) {
  stopAudio();
  const now = Date.now();
  if (Math.abs(now - lastPush.time) <= 300) return; // also when the clock has been set back
  lastPush.time = now;
  Keyboard.dismiss(); // the page behind keeps its field
  navigation.dispatch(StackActions.push(name, params));
}

/** Opens pages from a screen that can be a home tab: there, each gets a window of its own. */
export function useOpenPage() {
  const navigation = useNavigation();
  const { isTab } = useAppWindow();
  return <Name extends PageName>(name: Name, ...given: Given<PageParams<Name>>) =>
    isTab ? pushPage(name, ...given) : jumpPage(navigation, name, ...given);
}

/** Returns to a page lower in the stack, with new parameters; one that isn't there is opened. */
export function popToPage<Name extends PageName>(
  navigation: Navigation,
  name: Name,
  ...[params]: Given<PageParams<Name>>
) {
  stopAudio();
  navigation.dispatch(StackActions.popTo(name, params, { merge: true }));
}

/** Opens a page in place of the top one, to which there is no way back. */
export function replacePage<Name extends PageName>(
  navigation: Navigation,
  name: Name,
  ...[params]: Given<PageParams<Name>>
) {
  stopAudio();
  navigation.dispatch(StackActions.replace(name, params));
}

/** Goes back so many pages in one step. The first page of a window stays. */
export const leavePages = (navigation: Navigation, count: number) =>
  navigation.dispatch(StackActions.pop(count));

/**
 * Opens pages, the last one on top, in place of so many at the top of the stack: in one step, so that
 * the way back never leads to what is done.
 */
export function layPages(
  navigation: Navigation,
  replaced: number,
  ...pages: { name: PageName; params?: object }[]
) {
  stopAudio();
  navigation.dispatch(({ routes }) => {
    const kept = routes.slice(0, Math.max(0, routes.length - replaced));
    const laid = [...kept.map(({ key, name, params }) => ({ key, name, params })), ...pages];
    return CommonActions.reset({ index: laid.length - 1, routes: laid });
  });
}

/** Takes the page under the top one out of the stack, if it is that one: it has served its purpose. */
export const leaveOut = (navigation: Navigation, name: PageName) =>
  navigation.dispatch(({ routes }) => {
    const kept = routes.filter(
      (route, place) => place !== routes.length - 2 || route.name !== name,
    );
    const laid = kept.map(({ key, name, params }) => ({ key, name, params }));
    return CommonActions.reset({ index: laid.length - 1, routes: laid });
  });

/**
 * Tells whether the user has not left this page: to be asked after a reply, before the page asks them
 * anything or sends what they may have given up. What opens and leaves pages knows it by itself.
 */
export function useIsHere() {
  const navigation = useNavigation();
  const { key } = useRoute();
  const appWindow = useAppWindow();
  return useCallback(
    () => appWindow.isOpen && !!navigation.getState()?.routes.some((route) => route.key === key),
    [navigation, key, appWindow],
  );
}

/** Closes the window with all its pages, unless the user has left the page that wants it. */
export function useCloseWindow() {
  const isHere = useIsHere();
  const appWindow = useAppWindow();
  return () => {
    if (!isHere()) return;
    appWindow.isOpen = false;
    closeWindow(appWindow.vcIdentifier);
  };
}

/**
 * Leaves the page at a place of the stack with all above it, and the window if those were all. One
 * that the user has left before a late reply takes no other with it.
 */
function useLeaveFrom(placeOf: (routes: NavigationState['routes']) => number) {
  const navigation = useNavigation();
  const close = useCloseWindow();
  return () => {
    const routes = navigation.getState()?.routes ?? [];
    const place = placeOf(routes);
    if (place === 0) close();
    if (place > 0) navigation.dispatch(StackActions.pop(routes.length - place));
  };
}

/** Leaves all pages of that name at the top of the stack in one step. */
export const useLeavePages = (name: PageName) =>
  useLeaveFrom((routes) => routes.findLastIndex((route) => route.name !== name) + 1);

/** Leaves this page together with those over it, such as a form that has done away with its subject. */
export function useLeaveWithAbove() {
  const { key } = useRoute();
  return useLeaveFrom((routes) => routes.findIndex((route) => route.key === key));
}

/**
 * Goes back one page; the first page of a window closes the window. A page that the user has left
 * before a late reply takes no other with it.
 */
export function useGoBack() {
  const navigation = useNavigation();
  const isHere = useIsHere();
  const close = useCloseWindow();
  return () => {
    if (!navigation.canGoBack()) close();
    else if (isHere()) navigation.goBack();
  };
}

/** The user's own way back: see `leave`. */
export function useLeave() {
  const goBack = useGoBack();
  return () => void leave(goBack);
}
