import { useRef, useState } from 'react';
import type { HostInstance, ViewInstance } from 'react-native';
import { emit } from '../../app/events';
import { Avatar } from '../../common/controls/Avatar';
import { placeOf } from '../../common/flight/placeOf';
import type { Student } from '../Student';

/**
 * Lets a student's avatar fly from the list to the bar of those chosen: `sky` belongs to the view that
 * holds both and a `ParabolicBase`, `goal` to where they land. Whoever is out of sight doesn't fly.
 */
export function useFlights() {
  const sky = useRef<HostInstance>(null);
  const goal = useRef<HostInstance>(null);
  const [avatars] = useState(() => new Map<number, ViewInstance>());

  async function fly({ id, avatar_uri }: Student) {
    const avatar = avatars.get(id);
    if (!avatar || !sky.current || !goal.current) return;
    const [from, to, origin] = await Promise.all([avatar, goal.current, sky.current].map(placeOf));
    if (from.y < origin.y || from.y > to.y) return;
    const draw = () => <Avatar size={40} uri={avatar_uri} />;
    emit('PARABOLA', {
      startX: from.x - origin.x,
      startY: from.y - origin.y,
      endX: to.x - origin.x,
      endY: to.y - origin.y,
      BallImage: { width: 40, height: 40, Component: draw },
    });
  }
  return { sky, goal, avatars, fly };
}
