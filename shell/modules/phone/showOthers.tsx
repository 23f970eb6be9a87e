/*
 * Draws what other people can answer as a folded strip beside the phone. Each row has its own
 * inputs and buttons, and an answer goes out through the send function given by the caller, which
 * may in turn render the strip again.
 */
import { useState } from 'react';
import type { OtherAnswer, OtherRow } from '../../../school/others';
import { besidePhone, Folded } from './besidePhone';

type Send = (given: Omit<OtherAnswer, 'org_id'>) => Promise<boolean>;
/**
 * Made at the first call and used for all later ones, so that React keeps the state of rows that
 * stay.
 */
let root: ReturnType<typeof besidePhone> | undefined;

export async function showOthers(others: OtherRow[], send: Send) {
  root ??= besidePhone('别人的手机');
  // With no rows this is undefined, and the strip is rendered empty.
  const [first] = others;
  root.render(
    first && (
      <Folded
        key={JSON.stringify(first.about)} // those of the next page come folded
        line={others.length > 1 ? `${first.to}等${others.length}人` : `${first.to}：${first.text}`}
      >
        {others.map((one) => (
          <Other key={one.key} other={one} send={send} />
        ))}
      </Folded>
    ),
  );
}

function Other({ other, send }: { other: OtherRow; send: Send }) {
  const { key, to, text, answers, writes = {} } = other;
  // Begins with the suggested values, such as 备注 with 现金. A row that keeps its key keeps what was
  // typed, even when drawn again.
  const [written, setWritten] = useState(writes);
  const [isSending, setIsSending] = useState(false);
  async function give(answer: string) {
    setIsSending(true);
    // A failed request counts as not done, so the text stays for another try and the buttons work
    // again.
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
