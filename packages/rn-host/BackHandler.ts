type Listener = () => boolean | null | undefined;

const listeners: Listener[] = [];

/** A dialog comes before the page under it, whichever was there first. */
const topDialog = () =>
  [...document.querySelectorAll('[role=dialog]')].findLast((dialog) => !dialog.closest('[inert]'));

const leaveDialog = (dialog = topDialog()) =>
  !!dialog?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));

/** A dialog hears its own keys, unless the focus has gone with the field that had it. */
document.addEventListener('keydown', ({ key, target }) => {
  if (key === 'Escape' && target === document.body) leaveDialog();
});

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
    return leaveDialog() || listeners.toReversed().some((listener) => listener());
  },
};
