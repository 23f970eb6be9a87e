import { nativePublicModule as shell } from './modules';
import { IS_ANDROID, IS_IOS } from './system';

export const getAppVersion = () => shell.getAppVersion();
export const getBuildTime = () => shell.getBuildTime();
/** The push registration id. */
export const getRegId = () => shell.getRegId();

/** Starts the shell's services, which wait for the user's consent. */
export const initSDKs = (launchOptions: unknown) =>
  IS_ANDROID ? shell.initSDKs() : shell.initSDKs(JSON.stringify(launchOptions));
/** Tells the shell that the stored server environment changed. */
export const changeEnvNoti = () => shell.changeEnvNoti();
export const restartApp = () => shell.restartApp();
export const exitAppProcess = () => shell.exitAppProcess();

/** Takes effect at the next start. */
export const changeLocalLanguage = (code: string) => shell.changeLocalLanguage(code);
export const updateAppIcon = (icon: string) => shell.updateAppIcon(icon);

export const getNotifyAuthorized = () =>
  new Promise<boolean>((resolve) => shell.getNotifyAuthorized(resolve));
export const OpenSettingsURLString = () => shell.openSettingsURLString();

export function allowAndroidScreenshot() {
  if (IS_ANDROID) shell.configurationAndroidScreenshot('allow');
}
export function denyAndroidScreenshot() {
  if (IS_ANDROID) shell.configurationAndroidScreenshot('deny');
}

/** On iOS "custom_input_style" means that the name must be typed. */
export const getCurrentWiFiSSID = () =>
  new Promise<string>((resolve) => shell.getCurrentWiFiSSID(resolve));
/** JSON of the networks nearby; an iPhone does not tell them. */
export const getWiFiSSIDList = () =>
  IS_IOS ? undefined : new Promise<string>((resolve) => shell.getWiFiSSIDList(resolve));

export const isWXAppInstalled = () => shell.isWXAppInstalled() === '1';
/** The outcome comes as the event "refreshWechatLoginResult". */
export const openWechatLogin = () => shell.openWechatLogin();
export const openWechatService = (kf_url?: string) => shell.openWechatService(kf_url);

/** The native picker of a booking's time limit. */
export const showAppointmentTime = (title: string, current: string) =>
  new Promise<string>((resolve) => shell.showAppointmentTime(title, current, resolve));
/** The native picker of a notice's send time: JSON of `show_text` and `send_time`. */
export const showWechatSendTime = (current: string) =>
  new Promise<string>((resolve) => shell.showWechatSendTime(current, resolve));
