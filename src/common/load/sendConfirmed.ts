interface MayAskBack {
  /** What the server wants confirmed before it does the change. */
  need_more_info?: unknown;
}

/**
 * Sends a write that may ask back: `explain` tells the user and gives the field that confirms, or
 * nothing to give up. Resolves with the reply once the change is done.
 *
 *   sendConfirmed(
 *     (more) => requestSignCreate({ lesson_id, student_id, ...more }),
 *     async (info) => (await ask(info.msg)) && { confirm_sign: 1 },
 *   )
 *
 * Something empty is no question, unless `asks` says otherwise.
 */
export async function sendConfirmed<Reply extends MayAskBack, Confirmation extends object>(
  send: (confirmation: Partial<Confirmation>) => Promise<Reply>,
  explain: (
    info: NonNullable<Reply['need_more_info']>,
  ) => Promise<Confirmation | false | undefined>,
  asks: (info: unknown) => boolean = hasContent,
) {
  let confirmation: Partial<Confirmation> = {};
  for (;;) {
    const reply = await send(confirmation);
    if (!asks(reply.need_more_info)) return reply;
    const more = await explain(reply.need_more_info as NonNullable<Reply['need_more_info']>);
    if (!more) return;
    confirmation = { ...confirmation, ...more };
  }
}

const hasContent = (info: unknown) =>
  !!info && (typeof info !== 'object' || Object.keys(info).length > 0);
