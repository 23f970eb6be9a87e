import implementation from 'react-native-web/dist/vendor/react-native/Animated/AnimatedImplementation.js';
import View from 'react-native-web/dist/vendor/react-native/Animated/components/AnimatedView.js';

/** react-native-web's own brings animated lists along, which would be half of a page. */
export const Animated = { ...implementation, View };
