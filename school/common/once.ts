/** How many replies are kept for whoever didn't get theirs. */
const KEPT = 10_000;

/** Answers a post that is sent again with the same id as before, without doing it again. */
export function once() {
  const replies = new Map<string, Promise<Response>>();
  return async (id: string, answer: () => Promise<Response>) => {
    const reply = replies.get(id) ?? answer();
    replies.set(id, reply);
    if (replies.size > KEPT) replies.delete(replies.keys().next().value!);
    try {
      return (await reply).clone();
    } catch (error) {
      replies.delete(id); // nothing was done
      throw error;
    }
  };
}
