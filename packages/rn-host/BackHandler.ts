type Listener = () => boolean | null | undefined;

const listeners: Listener[] = [];

export const BackHandler = {
  addEventListener(_event: 'hardwareBackPress', listener: Listener) {
    listeners.push(listener);
    return {
      remove() {
        const place = listeners.lastIndexOf(listener);
        if (place >= 0) listeners.splice(place, 1);
      },
    };
  },
  /** The newest listener that returns true has handled the press; false when none has. */
  press: () => listeners.toReversed().some((listener) => listener()),
};
