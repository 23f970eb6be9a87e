import { NativeModules } from 'react-native';
import type { Native } from './Native';

/** The shell's modules, as they were when the app loaded. */
export const {
  nativePublicModule,
  RequestModule,
  ActionSheetModule,
  SelectDateModule,
  CalendarSelectModule,
  ThreeWheelPickerViewModule,
  SaveAlbumModule,
  RNShareModule: ShareModule,
  RNSingleImagePickerModule: SingleImagePickerModule,
  RNMultipleImagePickerModule: MultipleImagePickerModule,
  RNAliyunOSSModule: AliyunOSSModule,
  RNMultipleUploadMediaModule: MultipleUploadMediaModule,
  fileModule,
  Clipboard,
  UMLoginModule,
  payModule,
  printerModule,
  bluetoothModule,
  contactsModule,
  studentDatabaseModule,
  bundleUpdateModule,
} = NativeModules as unknown as Native;
