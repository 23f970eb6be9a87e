type Listener = () => boolean | null | undefined;

const listeners: Listener[] = [];

/** A dialog comes before the page under it, whichever was there first. */
const topDialog = () =>
  [...document.querySelectorAll('[role=dialog]')].findLast((dialog) => !dialog.closest('[inert]'));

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
  /** False when nobody has handled it. */
  press() {
    const dialog = topDialog();
    dialog?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
    return !!dialog || listeners.toReversed().some((listener) => listener());
  },
};
