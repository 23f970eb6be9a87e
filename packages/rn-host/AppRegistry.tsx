import { createContext, type ReactNode } from 'react';
import { AppRegistry } from 'react-native-web';

/** What an app runs in: a window, or one of the home's tabs. */
export const AppElement = createContext<Element | null>(null);

AppRegistry.setWrapperComponentProvider((app) => {
  const { rootTag } = app as unknown as { rootTag: Element };
  return (props: { children?: ReactNode }) => <AppElement value={rootTag} {...props} />;
});

export { AppRegistry };
