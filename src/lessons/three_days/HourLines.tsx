/*
 * Draws the hour labels and lines behind the lessons, one point to a minute, so 9:00 lies at 540.
 * Without props, `memo` spares it the redraws of its page.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, HAIRLINE, text } from '../../app/look';
import { Text } from '../../app/Text';
import { AXIS } from './sizes';

/**
 * From 1 to 24: the day's upper edge gets no label.
 */
const HOURS = Array.from({ length: 24 }, (_, before) => before + 1);

/** The hours of a day, each with its line. */
export const HourLines = memo(() =>
  HOURS.map((hour) => (
    <View key={hour} style={[styles.hour, { top: 60 * hour }]}>
      <Text style={styles.name}>{`${hour}`.padStart(2, '0')}:00</Text>
      <View style={styles.line} />
    </View>
  )),
);

/**
 * The label is raised by half its line height, which centres it on its line.
 */
const styles = StyleSheet.create({
  hour: { position: 'absolute', left: 0, right: 0 },
  name: {
    ...text.badge,
    position: 'absolute',
    top: -7,
    width: AXIS,
    lineHeight: 14,
    textAlign: 'center',
    color: color.hint,
  },
  line: { height: HAIRLINE, marginLeft: AXIS, backgroundColor: color.line },
});
