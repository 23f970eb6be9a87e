import type { ImageProps, ImageURISource } from 'react-native';
import { StyleSheet, unstable_createElement } from 'react-native-web';

interface Props extends Omit<ImageProps, 'source'> {
  source?: ImageURISource;
}

/** One element, drawn once. react-native-web's has four, and draws them anew while the picture loads. */
const Picture = ({ source, resizeMode = 'cover', style, ...props }: Props) =>
  unstable_createElement('img', {
    alt: '',
    draggable: false,
    ...props,
    src: source?.uri || undefined,
    style: [styles.image, resizeMode !== 'cover' && { objectFit: resizeMode }, style],
  });

export const Image = Object.assign(Picture, {
  /** In pixels, as it was made. */
  getSize(uri: string, success: (width: number, height: number) => void, failure?: () => void) {
    const picture = document.createElement('img');
    picture.onload = () => success(picture.naturalWidth, picture.naturalHeight);
    picture.onerror = () => failure?.();
    picture.src = uri;
  },
});

const styles = StyleSheet.create({
  image: { width: '100%', height: '100%', objectFit: 'cover', flexShrink: 0 } as object,
});
