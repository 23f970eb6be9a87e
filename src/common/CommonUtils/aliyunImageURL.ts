import { PixelRatio } from 'react-native';

/** The picture as the object store cuts it to a box of that many points. */
export function aliyunImageURL(url: string | null | undefined, width: number, height: number) {
  if (!url) return '';
  const scale = PixelRatio.get() > 2 ? 3 : 2;
  const size = `w_${Math.ceil(width * scale)},h_${Math.ceil(height * scale)}`;
  const process = `image/resize,${size},m_fill/quality,q_95/format,webp`;
  return url.includes('?') ? `${url},${process}` : `${url}?x-oss-process=/${process}`;
}

/** The first frame of a stored video. */
export const aliyunVideoImageURL = (url: string, width = 300) =>
  `${url}?x-oss-process=video/snapshot,t_0,f_png,w_${width},m_fast,ar_auto`;
