import { readJson } from '../../src/app/NativeUtils/Json';
import { launch } from './launch';

const idIn = (json: string | null) => readJson<{ id?: number }>(json)?.id;

/**
 * All tabs of a browser share one login and one org. When another tab changes them, this one begins
 * anew: what it shows would otherwise be sent to the wrong org.
 */
export function followOtherTabs() {
  let soon: ReturnType<typeof setTimeout> | undefined;
  addEventListener('storage', ({ key, oldValue, newValue }) => {
    if (key !== 'tovrel:profile' && key !== 'tovrel:org') return;
    if (idIn(oldValue) === idIn(newValue)) return;
    clearTimeout(soon);
    soon = setTimeout(launch, 100); // when all that belongs to it has arrived
  });
}
