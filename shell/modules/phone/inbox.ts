import { toast } from '../feedback';
import type { Api } from '../request';
import { readText, writeText } from '../store';
import './inbox.css';
import { ownNumber } from './ownNumber';

interface Sms {
  time: number;
  text: string;
}

const SHOWN_UNTIL = 'sms_shown_until';
const SHOWN = 12_000;

/** An SMS answers something that was just sent, so the inbox is read after each post. */
export function withInbox(api: Api): Api {
  let hasInbox = true;

  async function read() {
    const reply = await api(new Request(`/phone/messages?mobile=${ownNumber()}`));
    // The server of an institution knows no simulated phones.
    hasInbox = reply.ok && !!reply.headers.get('Content-Type')?.includes('json');
    const messages: Sms[] = hasInbox ? await reply.json() : [];
    const newest = messages.at(-1);
    if (!newest || newest.time <= Number(readText(SHOWN_UNTIL))) return;
    writeText(SHOWN_UNTIL, String(newest.time));
    show(newest.text);
  }

  return async (request) => {
    const reply = await api(request);
    if (hasInbox && request.method === 'POST') read().catch(() => {});
    return reply;
  };
}

function show(text: string) {
  const banner = document.createElement('button');
  banner.className = 'sms';
  banner.textContent = text;
  banner.onclick = () => {
    const [code = text] = /\d{4,}/.exec(text) ?? [];
    navigator.clipboard?.writeText(code).then(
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
