/** Ends a start that can't succeed, with a sentence that says what to set. */
export function giveUp(sentence: string): never {
  console.error(sentence);
  process.exit(1);
}
