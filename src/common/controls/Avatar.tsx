/*
 * Draws a picture as a circle in one of four sizes, whose styles are made once, when the module
 * loads, and looked up by the size itself.
 */
import { StyleSheet } from 'react-native';
import { StudentAvatarView } from './StudentAvatarView';

/** Profiles, rosters, orders and teachers, rankings. */
type Size = 60 | 40 | 30 | 24;

/** Somebody's round picture. */
export const Avatar = ({ size, uri }: { size: Size; uri?: string | null }) => (
  <StudentAvatarView style={rounds[size]} uri={uri} />
);

const round = (size: Size) => ({ width: size, height: size, borderRadius: size / 2 });
const rounds = StyleSheet.create({ 60: round(60), 40: round(40), 30: round(30), 24: round(24) });
