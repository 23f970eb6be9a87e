import type { ViewStyle } from 'react-native';
import { radius } from '../../app/look';

interface Picture {
  width?: number;
  height?: number;
}

const GAP = 2;

/**
 * Size and corners of one of `count` tiles that fill `maxWidth`. What three in a row would leave
 * over goes into larger tiles at the top.
 */
export function getImageVideoWH(
  count: number,
  index: number,
  maxWidth: number,
  picture: Picture = {},
): ViewStyle {
  if (count === 1) {
    const { width, height } = { width: picture.width || 1, height: picture.height || 1 };
    const scale = maxWidth / 2 / Math.max(width, height);
    return { width: width * scale, height: height * scale };
  }

  const large = [0, 4, 2][count % 3];
  const large3 = ((maxWidth - GAP) / 3) * 2; // one large tile, and two beside it
  const side = (index < large ? maxWidth - GAP : ((maxWidth - 2 * GAP) / 3) * 2) / 2;
  const size =
    count !== 3
      ? { width: side, height: side }
      : index === 0
        ? { width: large3, height: large3 }
        : { width: large3 / 2, height: (large3 - GAP) / 2 };

  const topRight = count === 3 || large ? 1 : 2;
  const bottomLeft = count < 4 ? 0 : count === 4 ? 2 : count - 3;
  return {
    ...size,
    ...(index === 0 && { borderTopLeftRadius: radius.card }),
    ...(index === topRight && { borderTopRightRadius: radius.card }),
    ...(index === bottomLeft && { borderBottomLeftRadius: radius.card }),
    ...(index === count - 1 && { borderBottomRightRadius: radius.card }),
  };
}
