/*
 * Draws the three shares as coloured arcs over a grey ring. Each arc is a whole circle with one
 * dash, as long as its share and shifted past the arcs before it.
 */
import { View } from 'react-native';
import { color } from '../../src/app/look';
import type { SignProgressProps } from '../../src/app/NativeUtils/SignProgressView';

/**
 * Taken off an arc's end: 0.25 draws 0.24, while 0.005 still draws 0.01 and a full 1 stays closed.
 */
const GAP = 0.01;

/** The roll call of a lesson as a ring, clockwise from the top. */
export function SignProgress({ style, data }: SignProgressProps) {
  const { signProgress, askForLeaveProgress, absentProgress } = data;
  // Shares are fractions of 1: 0.7, 0.2 and 0.1 start at 0, 0.7 and 0.9.
  const arcs = [
    { share: signProgress, ink: color.blue, start: 0 },
    { share: askForLeaveProgress, ink: color.orange, start: signProgress },
    { share: absentProgress, ink: color.red, start: signProgress + askForLeaveProgress },
  ];
  return (
    <View style={style}>
      <svg viewBox="0 0 60 60" fill="none" strokeWidth="5" transform="rotate(-90)" aria-hidden>
        <circle cx="30" cy="30" r="27.5" stroke="#ECEEF1" />
        {arcs.map(
          ({ share, ink, start }) =>
            share > 0 && (
              <circle
                key={ink}
                cx="30"
                cy="30"
                r="27.5"
                stroke={ink}
                pathLength="1"
                strokeDasharray={`${share < 1 ? Math.max(share - GAP, GAP) : 1} 1`}
                strokeDashoffset={-start}
              />
            ),
        )}
      </svg>
    </View>
  );
}
