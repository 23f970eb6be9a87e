import { Path, Svg } from 'react-native-svg';

/** Two speech bubbles. */
export const WechatMark = ({ size, color }: { size: number; color: string }) => (
  <Svg viewBox="0 0 22 18" width={size * 1.1} height={size * 0.9} fill={color}>
    <Path d="M8 0C3.6 0 0 2.9 0 6.5c0 2 1.1 3.8 2.9 5L2.2 13.8l2.6-1.4c.8.2 1.7.4 2.6.4a6 6 0 0 1-.2-1.5C7.2 7.9 10.4 5.2 14.4 5.2h.5C14.2 2.2 11.4 0 8 0zM5.4 3.5a1 1 0 1 1 0 2 1 1 0 0 1 0-2zm5.3 0a1 1 0 1 1 0 2 1 1 0 0 1 0-2z" />
    <Path d="M22 11.4c0-3-3-5.4-6.7-5.4s-6.7 2.4-6.7 5.4 3 5.4 6.7 5.4c.8 0 1.5-.1 2.2-.3l2 1.1-.5-1.8c1.8-1 3-2.6 3-4.4zm-9-1.7a.85.85 0 1 1 0 1.7.85.85 0 0 1 0-1.7zm4.5 0a.85.85 0 1 1 0 1.7.85.85 0 0 1 0-1.7z" />
  </Svg>
);
