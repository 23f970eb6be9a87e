import { type ComponentType, useState } from 'react';
import { AppRegistry, Pressable, Text } from 'react-native';

/** The least that an app can be: one text, and one tap to the next page. */
function Empty() {
  const [Next, setNext] = useState<ComponentType>();
  const open = async () => {
    const { default: Fetched } = await import('./Next');
    setNext(() => Fetched);
  };
  return Next ? (
    <Pressable onPress={() => setNext(undefined)}>
      <Next />
    </Pressable>
  ) : (
    <Pressable onPress={open}>
      <Text>First page</Text>
    </Pressable>
  );
}

const rootTag = document.body.appendChild(document.createElement('div')) as never;
AppRegistry.registerComponent('empty', () => Empty);
AppRegistry.runApplication('empty', { rootTag, initialProps: {} });
