/*
 * Shows a captcha page in a modal and turns its message into a pass or into nothing. Whoever
 * opened the modal gets the result through close: a ticket and randstr after a success, undefined
 * after a failure or a dismissal.
 */
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { color } from '../../app/look';
import { ModalFrame } from '../../app/ModalFrame';
import { toast } from '../../app/NativeUtils/feedback';
import { readJson } from '../../app/NativeUtils/Json';
import { type Closable, useOpened } from '../../app/useModal';
import { WebFrame } from '../../common/web/WebFrame';

/** What a passed captcha gives: it is worth one SMS. */
export interface CaptchaPass {
  ticket: string;
  randstr: string;
}

/** Lets the user show that they are no robot. */
export function Captcha({ close }: Closable<CaptchaPass>) {
  // There is no closing animation to wait for: the modal reports itself gone as soon as it starts
  // leaving.
  const { leaving, gone } = useOpened();
  useEffect(() => {
    if (leaving) gone();
  }, [leaving, gone]);

  // Text that doesn't parse to an object leaves the captcha open; an object always ends it, passed
  // or not.
  function hear(text: string) {
    const message = readJson<object>(text);
    if (typeof message === 'object') close(passOf(message));
  }
  function fail() {
    toast('无法显示该页面，请检查本机网络情况');
    close();
  }

  return (
    <ModalFrame leaving={leaving} onBack={close} onBeside={close}>
      <ActivityIndicator style={styles.under} color={color.card} />
      <WebFrame page="CAPTCHA.html" title="安全验证" onMessage={hear} onFail={fail} />
    </ModalFrame>
  );
}

function passOf({ errorCode, ticket, randstr }: Partial<CaptchaPass> & { errorCode?: number }) {
  // An absent errorCode counts as 0, but both texts must be there: a randstr of 7 gives undefined.
  const isPassed = !errorCode && isFilled(ticket) && isFilled(randstr);
  return isPassed ? { ticket, randstr } : undefined;
}
const isFilled = (value: unknown): value is string => typeof value === 'string' && value !== '';

const styles = StyleSheet.create({ under: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
