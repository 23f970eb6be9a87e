import { useState } from 'react';
import {
  Image,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { color, fontMediumBold } from '../../app/look';
import { Text } from '../../app/Text';
import { aliyunImageURL } from '../CommonUtils/aliyunImageURL';
import { Nobody } from './Nobody';

interface Props {
  /** With its width and height. */
  style: StyleProp<ViewStyle & ImageStyle>;
  uri?: string | null;
}

const LETTER = 'mlocal_image=';

/** The letter that an avatar without a picture names. */
function letterOf(address: string) {
  const last = address.slice(address.lastIndexOf('&') + 1);
  return last.startsWith(LETTER) ? last.slice(LETTER.length) : undefined;
}

/** Whether there is a picture that could be shown large. */
export const isPicture = (uri?: string | null) => !!uri && letterOf(decoded(uri)) === undefined;

/** A student's picture, or the letter that an avatar without a picture names. */
export function StudentAvatarView({ style, uri }: Props) {
  const [lost, setLost] = useState<string>();
  if (!uri || uri === lost) return <Nobody style={style} />;
  const address = decoded(uri);
  const letter = letterOf(address);
  const { width, height } = StyleSheet.flatten(style) as { width: number; height: number };

  return letter !== undefined ? (
    <View style={[style, styles.box]}>
      <Text style={[styles.letter, { fontSize: width * 0.6, lineHeight: width * 0.7 }]}>
        {letter}
      </Text>
    </View>
  ) : (
    <Image
      key={address} // a row that is used again shows no other face meanwhile
      style={style}
      source={{ uri: aliyunImageURL(address, width, height), cache: 'force-cache' }}
      onError={() => setLost(uri)}
    />
  );
}

function decoded(uri: string) {
  try {
    return decodeURI(uri);
  } catch {
    return uri; // not escaped after all
  }
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', backgroundColor: color.blue },
  letter: { color: color.card, ...fontMediumBold() },
});
