/*
 * Derives a phone's keyboard events from what happens in the page. Focus entering a field emits
 * the Show pair, focus leaving for something that is no field emits the Hide pair, and a resized
 * viewport emits Show again if the covered height differs. `metrics` is the state these listeners
 * share: set from Show until Hide.
 */
import type { KeyboardEventName, KeyboardMetrics } from 'react-native';
import { DeviceEventEmitter, Keyboard as WebKeyboard } from 'react-native-web';

const FIELDS =
  'textarea, input:not([type=button], [type=checkbox], [type=file], [type=radio], [type=range])';
const isField = (target: EventTarget | null) => target instanceof Element && target.matches(FIELDS);

let metrics: KeyboardMetrics | undefined;

/** What the keyboard on the screen covers: nothing, where the keyboard is a real one. */
function measure(): KeyboardMetrics {
  const { height, offsetTop } = visualViewport ?? { height: innerHeight, offsetTop: 0 };
  // An innerHeight of 800 with a visible height of 500 and no offset gives 300 covered and a
  // screenY of 500.
  const covered = Math.max(0, Math.round(innerHeight - height - offsetTop));
  return { screenX: 0, screenY: innerHeight - covered, width: innerWidth, height: covered };
}

function tell(change: 'Show' | 'Hide') {
  const endCoordinates = measure();
  metrics = change === 'Show' ? endCoordinates : undefined;
  const event = { endCoordinates, duration: 250, easing: 'keyboard' };
  for (const name of [`keyboardWill${change}`, `keyboardDid${change}`]) {
    DeviceEventEmitter.emit(name, event);
  }
}

document.addEventListener('focusin', ({ target }) => {
  if (!metrics && isField(target)) tell('Show');
});
document.addEventListener('focusout', ({ relatedTarget }) => {
  // From one field straight to another nothing is told: here the next field is the relatedTarget,
  // and focusin then finds `metrics` still set.
  if (metrics && !isField(relatedTarget)) tell('Hide');
});
visualViewport?.addEventListener('resize', () => {
  if (metrics && metrics.height !== measure().height) tell('Show');
});

/** The keyboard is there while a field has the focus. */
export const Keyboard = {
  addListener: (name: KeyboardEventName, listener: (event: unknown) => void) =>
    DeviceEventEmitter.addListener(name, listener),
  removeAllListeners: (name: KeyboardEventName) => DeviceEventEmitter.removeAllListeners(name),
  dismiss: () => WebKeyboard.dismiss(),
  isVisible: () => !!metrics,
  metrics: () => metrics,
  scheduleLayoutAnimation() {},
};
