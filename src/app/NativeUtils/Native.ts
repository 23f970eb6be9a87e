import type { Json } from './Json';

type Answer<Value> = (value: Value) => void;

/**
 * Everything the app asks of the shell that hosts it. A phone's native shell offers these modules;
 * the browser shell implements this very type.
 */
export interface Native {
  nativePublicModule: PublicModule;
  RequestModule: RequestModule;
  ActionSheetModule: {
    showActionSheetWithOptions(
      options: {
        title?: string;
        options: string[];
        cancelTitle: string;
        /** The option that is shown in red. */
        destructive?: string;
      },
      /** 0 when cancelled, otherwise the option's place counted from 1. */
      callback: Answer<number>,
    ): void;
  };
  SelectDateModule: { show(options: DateOptions, callback: Answer<number>): void };
  CalendarSelectModule: {
    show(vcIdentifier: string, options: CalendarOptions, callback: Answer<CalendarChoice>): void;
  };
  ThreeWheelPickerViewModule: { show(options: WheelOptions, callback: Answer<string>): void };
  SaveAlbumModule: { saveImageToAlbum(image: string): void };
  RNShareModule: ShareModule;
  RNSingleImagePickerModule: {
    showImagePicker(
      options: { openCamera: boolean },
      callback: (error: string | null, image?: PickedMedia) => void,
    ): void;
  };
  RNMultipleImagePickerModule: {
    showImagePicker(
      options: { openCamera: boolean; type: 'image' | 'video'; max_count: number },
      callback: (error: string | null, items: PickedMedia[]) => void,
    ): void;
  };
  RNAliyunOSSModule: {
    asyncUploadWithFile(file: UploadFile): Promise<StoredFile>;
    asyncUploadWithAudioFile(file: UploadFile): Promise<StoredFile>;
  };
  RNMultipleUploadMediaModule: {
    /** Each item's way is told by the event "refreshUploadMediaProgress". */
    startUploadWithMedias(items: UploadMedia[]): void;
    startUploadWithAudio(item: UploadMedia): void;
    removeMedia(fileId: string): void;
    endUpload(): void;
    getVideoFileCover(
      video: { path: string; fileId: string },
      callback: Answer<{ cover?: string }>,
    ): void;
  };
  fileModule: { deleteFile(path: string): Promise<void> };
  /** A browser may refuse. */
  Clipboard: { setString(text: string): Promise<void> };
  UMLoginModule: {
    checkEnvAvailable(callback: Answer<boolean>): void;
    accelerateLoginPage(callback: Answer<{ is_success: boolean }>): void;
    getUMLoginToken(
      callback: Answer<{
        is_success: boolean;
        token?: string;
        is_cancel?: boolean;
        result?: object;
        msg?: string;
      }>,
    ): void;
  };
  /** Each answers "success" when the money has moved. */
  payModule: {
    wxPay(order: Json, callback: Answer<string>): void;
    aliPay(pay_sign: string, callback: Answer<string>): void;
    applePay(iap_product_id: string, order_no: string, callback: Answer<string>): void;
  };
  printerModule: {
    /** What the receipt printer needs for a text: its bytes as numbers, joined by ",". */
    getTextByte(text: string): string | null | undefined;
    /** The system's page; on Android the app opens it by an intent. */
    jumpBluetoothSettings(): void;
  };
  bluetoothModule: BluetoothModule;
  contactsModule: {
    /** Everybody in the phone's contacts, in its order. Rejects when the user doesn't allow it. */
    getAll(): Promise<PhoneContact[]>;
    /** The letter that a name stands under, read in pinyin, or "#". */
    getInitial(name: string): string;
  };
  studentDatabaseModule: {
    insertStudentList(students: Json): string;
    insertRecordInfo(info: Json): string;
    deleteStudents(ids: Json): string;
    getStudents(ids: Json, callback: Answer<Json>): void;
    getStudentUpdate(callback: Answer<Json>): void;
    getVersion(): string;
    getLastStudentId(): string;
  };
  /** The running bundle, and the means to run a newer one. */
  bundleUpdateModule: {
    getCurrentName(): string;
    download(name: string): Promise<void>;
    /** Starts the app again on the downloaded bundle. */
    apply(name: string): void;
  };
}

export interface PhoneContact {
  /** On Android. */
  displayName?: string;
  /** On an iPhone. */
  familyName?: string;
  givenName?: string;
  /** As they were typed. */
  phoneNumbers: string[];
}

/** Whether the phone can reach others by Bluetooth. */
export type BluetoothState =
  'Unknown' | 'Resetting' | 'Unsupported' | 'Unauthorized' | 'PoweredOff' | 'PoweredOn';

export interface BluetoothDevice {
  id: string;
  name?: string | null;
}

export interface BluetoothCharacteristic {
  serviceUUID: string;
  uuid: string;
  isWritableWithoutResponse: boolean;
}

/** Bluetooth Low Energy. */
interface BluetoothModule {
  /** The event "bluetoothState" tells it at once; it also comes whenever the state changes. */
  askState(): void;
  /** Each device that is heard of comes as the event "bluetoothDevice", maybe more than once. */
  startScan(): void;
  stopScan(): void;
  connect(
    id: string,
    options: { autoConnect?: boolean /** Milliseconds. */; timeout?: number },
  ): Promise<BluetoothDevice>;
  disconnect(id: string): Promise<void>;
  isConnected(id: string): Promise<boolean>;
  /** Of all services, in their order. */
  discover(id: string): Promise<BluetoothCharacteristic[]>;
  writeWithoutResponse(
    id: string,
    serviceUUID: string,
    characteristicUUID: string,
    base64: string,
  ): Promise<unknown>;
}

export interface PublicModule {
  /** What the shell runs on, for hosts that react-native calls "web". */
  getSystem(): 'ios' | 'android';

  toast(text: string): void;
  toastNoOperationPermission(text: string): void;
  showLoading(text: string): void;
  hideLoading(): void;
  writeLog(tag: string, text: string): void;
  sendFeedbackGenerator(): void;
  showPermissionDenyPopup(kind: string): void;

  getLocalCache(key: string): string | null | undefined;
  /** An empty text removes the key. */
  setLocalCache(key: string, text: string): void;
  getLocalCacheSize(callback: Answer<string>): void;
  clearLocalCache(callback: Answer<boolean>): void;
  deleteLocalLoginData(): void;
  getLocalUserId(): string;
  getLocalUserMobile(): string;
  getLocalOrg(): Json | null | undefined;
  getLocalStaff(): Json | null | undefined;
  saveLocalOrg(org: Json): void;
  saveLocalStaff(staff: Json): void;
  saveLocalTabs(tabs: Json): void;
  getDraft(type: string, lessonId: number, studentId: number, callback: Answer<Json>): void;
  saveDraft(type: string, lessonId: number, studentId: number, draft: Json): void;

  pushNative(vcIdentifier: string, options: PushNativeOptions): void;
  previewImageOrVideo(vcIdentifier: string, preview: Json): void;
  closeWindow(vcIdentifier: string): void;
  setScrollBackEnable(vcIdentifier: string, enabled: boolean): void;
  /** Reloads the shell for the org just saved. */
  changeOrg(): void;
  quitOrgShowSelectOrgList(): void;
  /** Takes the launch screen away. */
  hideLaunchScreen(): void;

  initSDKs(launchOptions?: Json): void;
  changeEnvNoti(): void;
  restartApp(): void;
  exitAppProcess(): void;
  getAppVersion(): string;
  getBuildTime(): string;
  getRegId(): string;
  getCurrentLanguage(): string;
  changeLocalLanguage(code: string): void;
  updateAppIcon(icon: string): void;
  getNotifyAuthorized(callback: Answer<boolean>): void;
  openSettingsURLString(): void;
  configurationAndroidScreenshot(mode: 'allow' | 'deny'): void;
  getCurrentWiFiSSID(callback: Answer<string>): void;
  getWiFiSSIDList(callback: Answer<Json>): void;

  isWXAppInstalled(): string;
  openWechatLogin(): void;
  openWechatService(kfUrl?: string): void;

  getOssBucket(bucketType: string): string;
  openRecordAudioView(callback: Answer<PickedMedia>): void;
  shareExportFile(file: unknown, callback: () => void): void;
  sha1WithFilePath(path: string): string;
  checkoutFileExists(path: string): string;
  changeFileAccessDate(path: string): string;

  getMessages(callback: Answer<Json>): void;
  getUnreadMessages(callback: Answer<Json>): void;
  updateMessagesStatus(ids: Json): void;
  openMessageDetail(message: Json): void;
  includesMessageType(type: string): string;
  refreshUnReadMsgCount(callback: Answer<number>): void;

  /** How long before a lesson: "30m", "2h", or "1d@20点" at an hour of an earlier day. */
  showAppointmentTime(title: string, currentText: string, callback: Answer<string>): void;
  showWechatSendTime(sendTimeText: string, callback: Answer<Json>): void;
}

/** On Android the shell itself shows the message of a request that fails with one of these codes. */
export const TOLD_BY_ANDROID = [401, 402, 403, 404, 412, 417, 418, 422];

export interface RequestModule {
  request(
    options: {
      url: string;
      method: string;
      params: Json;
      /** Goes along as the header `Request-Id`: the server does once what comes twice with the same. */
      id?: string;
    },
    success: (reply: unknown) => void,
    failure: (code: number, msg: string) => void,
  ): void;
}

interface ShareModule {
  /** Scene "0" is a chat, "1" the moments. */
  shareImageToWechat(image: string, scene: '0' | '1'): void;
  shareImageToWechatWork(image: string, corpid: string, agentid: string, schema: string): void;
  shareMiniProgramToWx(image: string, userName: string, path: string, title: string): void;
  shareUrlToWechat(
    url: string,
    title: string,
    description: string,
    image_url: string,
    scene: '0' | '1',
  ): void;
}

/** What `pushNative` opens, by `nativeName`. */
export type PushNativeOptions =
  | { nativeName: 'rn'; pageName: string; params?: Json }
  | { nativeName: 'webview'; url: string; title?: string }
  | {
      nativeName: 'web_hybrid';
      from: string;
      refer_type: string;
      title?: string;
      hybrid_params: Json;
    }
  | {
      nativeName: 'launch_mini_program';
      mini_program_user_name: string;
      mini_program_path: string;
    }
  | { nativeName: 'calling_phone'; phone_number: string }
  | {
      nativeName: 'edit_correction_homework_images';
      images: Json;
      homework_id: number;
      score_type?: string;
      level_range?: Json;
      full_score?: string;
      assignment_type?: string;
      is_need_return?: boolean;
    }
  | { nativeName: 'add_hand_write'; sign: Json };

/** Times are Unix seconds as text. */
export interface DateOptions {
  title?: string;
  /** The wheels; year, month and day when left out. */
  style?: Partial<Record<'year' | 'month' | 'day' | 'hour' | 'minute' | 'second', boolean>>;
  minDate?: string;
  maxDate?: string;
  selectDate?: string;
  minuteInterval?: number;
}

export interface CalendarOptions {
  /** Days after today can be chosen. */
  select_today_after?: boolean;
  /** One day instead of a range. */
  single_style?: boolean;
  /** The day chosen at first, in Unix seconds. */
  start_date?: string;
}

/** Unix seconds at the start of the first, of the last and of the one chosen day. */
export interface CalendarChoice {
  start_time: number;
  end_time: number;
  select_time: number;
}

export interface WheelOptions {
  title: string;
  option1List: string[];
  option2List: string[];
  option3List: string[];
  optionIndex1: number;
  optionIndex2: number;
  optionIndex3: number;
}

/** A file that the user picked or recorded on this device. */
export interface PickedMedia {
  path: string;
  fileId?: string;
  /** Seconds. */
  duration?: number;
  /** The address of a video's first frame. */
  cover?: string;
}

export type UploadStatus = 'wait_compressing' | 'compressing' | 'loading' | 'success' | 'failed';

/** A file on its way into the object store. Every report of the upload is the whole record anew. */
export interface UploadMedia extends PickedMedia {
  type: 'image' | 'video' | 'audio';
  status?: UploadStatus;
  error_message?: string;
  sha1?: string;
  /** Its key in the object store, as soon as it lies there. */
  md5?: string;
  url?: string;
  /** Both from 0 to 1. */
  compress_progress?: number;
  progress_value?: number;
  compress_status?: string;
  /** A video that the shell compresses, on an iPhone. */
  is_native_compress?: boolean;
}

export interface UploadFile extends PickedMedia {
  bucketType?: string;
  format?: string;
}

export interface StoredFile {
  objectKey: string;
  status: string;
  url?: string;
}
