import { type RefObject, useRef } from 'react';
import type { GestureResponderEvent, HostInstance } from 'react-native';
import { emit } from '../../app/events';
import { placeOf } from '../../common/flight/placeOf';

export type Goal = RefObject<HostInstance | null>;

const BALL = { width: 20, height: 20 };

/**
 * Lets a ball fly from what was pressed to the bar of the cart. `sky` belongs to the view that holds
 * the `ParabolicBase`.
 */
export function useBalls(goal: Goal) {
  const sky = useRef<HostInstance>(null);
  async function fly({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
    if (!pageX || !pageY || !sky.current || !goal.current) return; // pressed by a key
    const [origin, bar] = await Promise.all([sky.current, goal.current].map(placeOf));
    emit('PARABOLA', {
      startX: pageX - origin.x,
      startY: pageY - origin.y,
      endX: 65,
      endY: bar.y - origin.y,
      BallImage: BALL,
    });
  }
  return { sky, fly };
}
