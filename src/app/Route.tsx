import {
  BaseNavigationContainer,
  type NavigationAction,
  type NavigationContainerRef,
  type NavigationState,
  type ParamListBase,
  useRoute,
} from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { afterPaint } from './afterPaint';
import { useContent } from './contents';
import { Guard } from './Guard';
import { ModalHost } from './ModalHost';
import { hideLaunchScreen, setScrollBackEnable } from './NativeUtils/windows';
import { Page } from './Page';
import { tables } from './pageTable';
import { keepRequestIds } from './requestIds';
import { stopAudio } from './SoundManager';
import { Stack } from './Stack';
import { UnbuiltPage } from './UnbuiltPage';
import { type NativePageParams, useAppWindow, type WindowProps } from './WindowParams';

/** Any page of the table. */
function Screen() {
  useEffect(() => stopAudio, []); // what a page plays ends with it
  useEffect(keepRequestIds, []);
  return (
    <Guard>
      <Content />
    </Guard>
  );
}

/** The header is there at once, the rest when it has been fetched. */
function Content() {
  const { name, params } = useRoute();
  const { isTab } = useAppWindow();
  const entry = (isTab ? tables.tabPages : tables.pages)[name];
  const Fetched = useContent(entry);
  const isThere = !!Fetched || !entry?.load;
  useEffect(() => {
    if (isThere) hideLaunchScreen();
  }, [isThere]);

  if (!entry?.load) return <UnbuiltPage />;
  if (!Fetched) return <Page />;
  return (
    <ModalHost>
      <Fetched {...params} />
    </ModalHost>
  );
}

interface Props extends Pick<WindowProps, 'onFirstPage'> {
  params: NativePageParams;
}

/**
 * A window's stack of pages. The parameters of the window are those of its first page. The navigator
 * knows only that one until it stands: hundreds of others would delay it.
 */
export function Route({ params, onFirstPage }: Props) {
  const { vcIdentifier, isTab } = useAppWindow();
  const { pageName = '', isTab: _, ...own } = params;
  const container = useRef<NavigationContainerRef<ParamListBase>>(null);
  const [knowsAll, setKnowsAll] = useState(false);
  const names = new Set([pageName]);
  if (knowsAll) for (const name in isTab ? tables.tabPages : tables.pages) names.add(name);

  function follow([first, ...others]: NavigationState['routes']) {
    setScrollBackEnable(vcIdentifier, !others.length);
    onFirstPage?.({ ...first.params, pageName: first.name });
  }

  /** What asked for another page before that. */
  const early = useRef<NavigationAction>(undefined);
  useEffect(() => {
    if (!knowsAll) return afterPaint(() => setKnowsAll(true));
    if (early.current) container.current?.dispatch(early.current);
  }, [knowsAll]);

  return (
    <BaseNavigationContainer
      ref={container}
      initialState={{ routes: [{ name: pageName, params: own }] }}
      onStateChange={(state) => state && follow(state.routes)}
      onUnhandledAction={(action) => {
        early.current = action;
        setKnowsAll(true);
      }}
    >
      <Stack.Navigator>
        {Array.from(names, (name) => (
          <Stack.Screen key={name} name={name} component={Screen} />
        ))}
      </Stack.Navigator>
    </BaseNavigationContainer>
  );
}
