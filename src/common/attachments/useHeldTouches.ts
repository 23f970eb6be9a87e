import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';

/** On a phone whoever handles a touch has it to himself. */
export function useHeldTouches(_: RefObject<HostInstance | null>, _isHeld: () => boolean) {}
