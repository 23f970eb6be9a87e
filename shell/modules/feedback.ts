import type { PublicModule } from '../../src/app/NativeUtils/Native';

function put(className: string, text: string) {
  const element = document.createElement('div');
  element.className = className;
  element.role = 'status';
  element.textContent = text;
  document.body.append(element);
  return element;
}

/** Everything toasted since the page was opened. */
export const toasts: string[] = [];
let overlay: HTMLElement | undefined;

function toast(text: string) {
  toasts.push(text);
  const notice = put('notice', text);
  setTimeout(() => notice.remove(), 2000);
}

export const feedbackModule = {
  toast,
  toastNoOperationPermission: toast,
  showLoading(text) {
    overlay?.remove();
    overlay = put('notice', text || '加载中...');
  },
  hideLoading() {
    overlay?.remove();
    overlay = undefined;
  },
  writeLog: () => {},
} satisfies Partial<PublicModule>;
