import {
  BaseNavigationContainer,
  type NavigationAction,
  type NavigationContainerRef,
  type NavigationState,
  type ParamListBase,
  useFocusEffect,
  useRoute,
} from '@react-navigation/native';
import { difference, union } from 'es-toolkit';
import { useEffect, useRef, useState } from 'react';
import { afterPaint } from './afterPaint';
import { useContent } from './contents';
import { frontChanges } from './front';
import { Guard } from './Guard';
import { ModalHost } from './ModalHost';
import { hideLaunchScreen, setScrollBackEnable } from './NativeUtils/windows';
import { Page } from './Page';
import { allPages } from './pageTable';
import { stopAudio } from './SoundManager';
import { Stack } from './Stack';
import { SenderOfPage } from './sender';
import { type NativePageParams, useAppWindow, type WindowProps } from './WindowParams';

/** Any page of the table. */
function Screen() {
  useEffect(() => stopAudio, []); // what a page plays ends with it
  useFocusEffect(frontChanges);
  return (
    <>
      <SenderOfPage />
      <Guard>
        <Content />
      </Guard>
    </>
  );
}

/** The header is there at once, the rest when it has been fetched. */
function Content() {
  const { name, params } = useRoute();
  const Fetched = useContent(name);
  const isThere = !!Fetched;
  useEffect(() => {
    if (isThere) hideLaunchScreen();
  }, [isThere]);

  if (!Fetched) return <Page />;
  return (
    <ModalHost>
      <Fetched {...params} />
    </ModalHost>
  );
}

/** The pages that an action leads to. */
function pagesIn({ payload = {} }: NavigationAction): string[] {
  const { name, routes = [{ name }] } = payload as { name?: string; routes?: { name?: string }[] };
  return routes.flatMap((route) => route.name ?? []);
}

interface Props extends Pick<WindowProps, 'onPages'> {
  params: NativePageParams;
}

/**
 * A window's stack of pages. The parameters of the window are those of its first page. The navigator
 * knows only that one until it stands, and whatever is asked for: hundreds of others would delay it.
 */
export function Route({ params, onPages }: Props) {
  const { vcIdentifier } = useAppWindow();
  const { pageName = '', isTab, ...own } = params;
  const container = useRef<NavigationContainerRef<ParamListBase>>(null);
  const [names, setNames] = useState([pageName]);

  function follow(routes: NavigationState['routes']) {
    setScrollBackEnable(vcIdentifier, routes.length === 1);
    onPages?.(routes.map((route) => ({ ...route.params, pageName: route.name })));
  }

  useEffect(() => {
    if (isTab) return; // its rows open windows
    const learn = (pages: object) => setNames((known) => union(known, Object.keys(pages)));
    return afterPaint(() => void allPages().then(learn, () => {})); // or it is asked for again
  }, [isTab]);

  /** What asked for a page before the navigator knew it. */
  const early = useRef<NavigationAction>(undefined);
  useEffect(() => {
    const action = early.current;
    early.current = undefined;
    if (action && names) container.current?.dispatch(action);
  }, [names]);
  function learnFor(action: NavigationAction) {
    const unknown = difference(pagesIn(action), names);
    if (!unknown.length) return;
    early.current = action;
    setNames([...names, ...unknown]);
  }

  return (
    <BaseNavigationContainer
      ref={container}
      initialState={{ routes: [{ name: pageName, params: own }] }}
      onStateChange={(state) => state && follow(state.routes)}
      onUnhandledAction={learnFor}
    >
      <Stack.Navigator>
        {names.map((name) => (
          <Stack.Screen key={name} name={name} component={Screen} />
        ))}
      </Stack.Navigator>
    </BaseNavigationContainer>
  );
}
