import { Alert } from 'react-native';
import type { PublicModule } from '../../src/app/NativeUtils/Native';
import './theme';
import './feedback.css';
import { writeLog } from './log';
import { isRequesting } from './request';
import { isEnglish } from './store';

function part(className: string, role = '') {
  const element = document.createElement('div');
  element.className = className;
  if (role) element.role = role;
  return element;
}

/** Everything toasted since the page was opened. */
export const toasts: string[] = [];
const notice = part('notice', 'status');
let leaving: ReturnType<typeof setTimeout> | undefined;

/** One note at a time: a new one takes the place of the last. */
export function toast(text: string) {
  if (!text) return;
  toasts.push(text);
  notice.textContent = text;
  document.body.append(notice);
  clearTimeout(leaving);
  leaving = setTimeout(() => notice.remove(), Math.max(2000, text.length * 100));
}

/** For a test, which isn't to see what the last one toasted. */
export function forgetToasts() {
  toasts.length = 0;
  notice.remove();
}

const overlay = part('loading');
const spinner = part('spinner', 'status');
overlay.append(spinner);
/** The texts of all that is being waited for. */
const waiting: string[] = [];

function drawLoading() {
  if (!overlay.isConnected) document.body.append(overlay);
  spinner.textContent = waiting.at(-1) || (isEnglish() ? 'Loading...' : '加载中...');
  overlay.hidden = !waiting.length; // goes on turning when the next request follows at once
}

/** For a user who has gone back instead. */
export function stopWaiting() {
  waiting.length = 0;
  drawLoading();
}

const DENIED: Record<string, string> = {
  file: '文件',
  blue_tooth: '蓝牙',
  audio: '麦克风',
  camera: '相机',
  tel: '电话',
  contacts: '通讯录',
  location: '位置信息',
};

export const feedbackModule = {
  toast,
  toastNoOperationPermission: toast,
  showLoading(text) {
    waiting.push(text);
    drawLoading();
  },
  hideLoading() {
    waiting.pop();
    if (!isRequesting()) waiting.length = 0; // a screen that forgets it once locks nobody out
    drawLoading();
  },
  writeLog,
  sendFeedbackGenerator: () => void navigator.vibrate?.(10),
  showPermissionDenyPopup: (kind) =>
    Alert.alert(`未获得${DENIED[kind]}权限`, '请在浏览器的网站设置中允许后再试', [
      { text: '知道了' },
    ]),
} satisfies Partial<PublicModule>;
