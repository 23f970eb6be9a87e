/** How many replies are kept for each person, who may not have got theirs. */
const KEPT = 200;

/** Answers a post that somebody sends again with the same id as before, without doing it again. */
export function once() {
  const kept = new Map<number, Map<string, Promise<Response>>>();
  return async (person_id: number, id: string, answer: () => Promise<Response>) => {
    const replies = kept.get(person_id) ?? new Map<string, Promise<Response>>();
    kept.set(person_id, replies);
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
