import { installNative } from './installNative';

// The app's modules take the native ones as they load, so this file comes before them.
installNative(fetch);
