/*
 * Opens the user agreement and the privacy policy from the configured web host.
 */
import { openWebPage } from '../app/NativeUtils/windows';
import { settings } from '../settings';

export const eulaHtml = () => openWebPage(`${settings.webHost}/eula.html`, '用户协议');
export const privacyHtml = () => openWebPage(`${settings.webHost}/privacy.html`, '隐私政策');
