import { useState } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import type { OtherAnswer, OtherRow } from '../../../school/others';
import '../theme';
import './others.css';

type Send = (given: Omit<OtherAnswer, 'org_id'>) => Promise<boolean>;
let root: Root | undefined;

/** They stand beside or below the simulated phone, never over what it shows. */
export async function showOthers(others: OtherRow[], send: Send) {
  if (!root) {
    const place = document.createElement('section');
    place.className = 'others';
    place.ariaLabel = '别人的手机';
    document.documentElement.append(place);
    root = createRoot(place);
  }
  root.render(others.map((one) => <Other key={one.key} other={one} send={send} />));
}

function Other({ other, send }: { other: OtherRow; send: Send }) {
  const { key, to, text, answers, writes = {} } = other;
  const [written, setWritten] = useState(writes);
  const [isSending, setIsSending] = useState(false);
  async function give(answer: string) {
    setIsSending(true);
    const isDone = await send({ key, answer, written }).catch(() => false);
    if (isDone) setWritten(writes); // the next one begins anew
    setIsSending(false);
  }
  return (
    <article>
      <p>
        <mark>模拟</mark> <b>{to}</b> <span>{text}</span>
      </p>
      {Object.keys(writes).map((name) => (
        <input
          key={name}
          aria-label={name}
          placeholder={name}
          value={written[name]}
          onChange={({ target }) => setWritten({ ...written, [name]: target.value })}
        />
      ))}
      <footer>
        {answers.map((answer) => (
          <button key={answer} type="button" disabled={isSending} onClick={() => give(answer)}>
            {answer}
          </button>
        ))}
      </footer>
    </article>
  );
}
