import { copy } from '../copy';
import { toast } from '../feedback';
import type { Api } from '../request';
import { readText, writeText } from '../store';
import { askPhones } from './askPhones';
import './inbox.css';

interface Sms {
  time: number;
  text: string;
}

/** What a code is good for. */
const USES = ['/api/login', '/api/change_mobile'];
const SHOWN_UNTIL = 'sms_shown_until';
const SHOWN = 20_000;
const hide = () => document.querySelector('.sms')?.remove();

/** What was asked for by SMS is read from the inbox as soon as it has been sent. */
export function withInbox(api: Api): Api {
  let hasInbox = true;

  async function read(mobile: string) {
    const messages = await askPhones<Sms[]>(api, 'messages', { mobile });
    hasInbox = !!messages;
    const newest = messages?.at(-1);
    if (!newest || newest.time <= Number(readText(SHOWN_UNTIL))) return;
    writeText(SHOWN_UNTIL, String(newest.time));
    show(newest.text);
  }

  return async (request) => {
    const { pathname } = new URL(request.url);
    const sent = hasInbox && pathname === '/api/logincode/send' && request.clone().json();
    const reply = await api(request);
    // Whoever is written to reads it here, whatever their number.
    if (sent) sent.then(({ mobile }) => read(mobile)).catch(() => {});
    else if (reply.ok && USES.includes(pathname)) hide();
    return reply;
  };
}

/** Types a code into the field that waits for one, as phones do. */
function fillIn(code: string) {
  const fields = document.querySelectorAll<HTMLInputElement>('[autocomplete=one-time-code]');
  const field = [...fields].findLast((one) => !one.readOnly && !one.closest('[inert]'));
  field?.setRangeText(code, 0, field.value.length, 'end');
  return !!field?.dispatchEvent(new Event('input', { bubbles: true }));
}

function show(text: string) {
  hide(); // the last code is void now
  const banner = document.createElement('button');
  banner.className = 'sms';
  banner.textContent = text;
  banner.onclick = () => {
    const [code = text] = /\d{4,}/.exec(text) ?? [];
    if (fillIn(code)) return banner.remove();
    copy(code).then(
      () => {
        banner.remove();
        toast('验证码已复制');
      },
      () => {}, // it stays to be read
    );
  };
  document.body.append(banner);
  setTimeout(() => banner.remove(), SHOWN);
}
