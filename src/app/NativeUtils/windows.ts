import { emit } from '../events';
import { frontChanges } from '../front';
import type { Given, PageName, PageParams } from '../pageTable';
import { stopAudio } from '../SoundManager';
import { nativePublicModule as shell } from './modules';
import type { PushNativeOptions } from './Native';
import { IS_ANDROID, IS_IOS } from './system';

/** Opens a native page or another window of the app, from the window `vcIdentifier`. */
export function pushNative(vcIdentifier: string, options: PushNativeOptions) {
  stopAudio();
  shell.pushNative(vcIdentifier, options);
}

/** Opens a page of the page table in a window of its own. Its parameters travel as JSON. */
export const pushPage = <Name extends PageName>(
  pageName: Name,
  ...[params]: Given<PageParams<Name>>
) =>
  pushNative('', {
    nativeName: 'rn',
    pageName,
    params: params && JSON.stringify(params),
  });

export const openWebPage = (url: string, title?: string) =>
  pushNative('', { nativeName: 'webview', url, title });

export interface Preview {
  attachment_type: string;
  attachments?: unknown[];
  click_position?: number;
  attachment?: unknown;
  ref_id?: number;
  ref_type?: string;
}

export function previewImageOrVideo(vcIdentifier: string, preview: Preview) {
  stopAudio();
  shell.previewImageOrVideo(vcIdentifier, JSON.stringify(preview));
}

/** Android closes its top window, whatever it is called. */
export function closeWindow(vcIdentifier: string) {
  frontChanges();
  shell.closeWindow(IS_ANDROID ? '' : vcIdentifier);
}

/** The shell's own swipe-back, which leaves the window. */
export function setScrollBackEnable(vcIdentifier: string, enabled: boolean) {
  if (IS_IOS) shell.setScrollBackEnable(vcIdentifier, enabled);
}

/** Reloads the shell for the org just saved. */
export const changeOrg = () => shell.changeOrg();

/** Leaves the org: its screens stop loading, then the shell shows the org list. */
export function quitOrgShowSelectOrgList() {
  emit('quit_org');
  shell.quitOrgShowSelectOrgList();
}

export const hideLaunchScreen = () => shell.hideLaunchScreen();
