import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useEvent } from '../../app/events';
import { color } from '../../app/look';
import { Parabolic } from './Parabolic';

/** Where a ball flies, in points from the top left of the view that holds the layer. */
export interface ParabolaEvent {
  startX: number;
  startY: number;
  endX: number;
  endY: number;
  BallImage?: BallImage;
}
interface BallImage {
  width?: number;
  height?: number;
  /** Draws what is in the ball. */
  Component?: () => ReactNode;
}

declare module '../../app/events' {
  interface AppEvents {
    /** Something was added to a selection: a ball flies from its row to the selection's button. */
    PARABOLA: ParabolaEvent;
  }
}

const IDS = [0, 1, 2, 3, 4];

interface Sky {
  flights: Partial<Record<number, ParabolaEvent>>;
  /** How every ball looks: those in flight take the newest look too. */
  ball?: BallImage;
}

/** The layer that balls fly in. A screen places it once, above its content. */
export function ParabolicBase() {
  const [{ flights, ball = {} }, setSky] = useState<Sky>({ flights: {} });
  const { width = 28, height = 28, Component } = ball;

  useEvent('PARABOLA', (event) => {
    setSky((sky) => {
      const id = IDS.find((one) => !sky.flights[one]);
      if (id === undefined) return sky;
      return { flights: { ...sky.flights, [id]: event }, ball: event.BallImage };
    });
  });
  const land = (id: number) =>
    setSky((sky) => ({ ...sky, flights: { ...sky.flights, [id]: undefined } }));

  return (
    <View style={styles.layer} pointerEvents="none">
      {IDS.map((id) => {
        const flight = flights[id];
        return (
          flight && (
            <Parabolic
              key={id}
              flight={{ ...flight, speed: 3.1 }}
              duration={300}
              style={{ width, height, borderRadius: height / 2, backgroundColor: color.blue }}
              onEnd={() => land(id)}
            >
              {Component?.()}
            </Parabolic>
          )
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: 1,
    height: 1,
    zIndex: 9999,
  },
});
