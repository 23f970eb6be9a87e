/*
 * Sends an avatar flying along a curve when the button is pressed. The button and the flight layer
 * share no props or state: the press emits an event with the start, the end and the picture to
 * fly.
 */
import { StyleSheet, View } from 'react-native';
import { emit } from '../app/events';
import { Avatar } from '../common/controls/Avatar';
import { Button } from '../common/controls/Button';
import { Card } from '../common/controls/Card';
import { ParabolicBase } from '../common/flight/ParabolicBase';

/**
 * The picture travels as a component together with its measures, so width and height must agree
 * with the avatar's size of 40.
 */
const AVATAR = {
  width: 40,
  height: 40,
  Component: () => <Avatar size={40} uri="mlocal_image=陈" />,
};

export const Flight = () => (
  <Card>
    <View style={styles.sky}>
      <ParabolicBase />
      <Button
        kind="secondary"
        title="加入"
        onPress={() =>
          emit('PARABOLA', { startX: 240, startY: 60, endX: 20, endY: 120, BallImage: AVATAR })
        }
      />
    </View>
  </Card>
);

const styles = StyleSheet.create({ sky: { height: 160, justifyContent: 'flex-end' } });
