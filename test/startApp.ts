import { expect } from 'vitest';
import { launch } from '../shell/windows/launch';
import { app, loadApp } from './openPage';

/** Starts the app as its shell does: on the page that what is stored leads to. */
export async function startApp(stored: Record<string, string> = {}) {
  for (const [key, text] of Object.entries(stored)) localStorage.setItem(`tovrel:${key}`, text);
  await loadApp();
  launch();
  return app;
}

/** Says to the app what its captcha page would. */
export async function answerCaptcha(answer: object | string) {
  await expect.poll(() => document.querySelector('iframe')).toBeTruthy();
  const source = document.querySelector('iframe')?.contentWindow;
  const data = typeof answer === 'string' ? answer : JSON.stringify(answer);
  dispatchEvent(new MessageEvent('message', { source, data }));
}
