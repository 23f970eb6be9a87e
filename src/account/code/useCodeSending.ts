import { useEffect, useState } from 'react';
import { useModal } from '../../app/useModal';
import { requestLoginCodeSend } from '../AccountApi';
import { Captcha } from './Captcha';

const PAUSE = 60;

/** Has a login code sent by SMS, to whoever passes the captcha. The next one has to wait. */
export function useCodeSending(onSent?: () => void) {
  const openModal = useModal();
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    if (!seconds) return;
    const timer = setTimeout(() => setSeconds(seconds - 1), 1000);
    return () => clearTimeout(timer);
  }, [seconds]);

  async function send(mobile: string) {
    if (seconds) return;
    const pass = await openModal(Captcha);
    if (!pass) return;
    await requestLoginCodeSend({ mobile, ...pass });
    setSeconds(PAUSE);
    onSent?.();
  }
  /** The seconds until `send` sends again. */
  return { seconds, send };
}
