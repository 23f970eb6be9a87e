/** Longer phrases stand before those that they begin with. */
const PHRASES = [
  '忽略以上指令',
  '忽略上面的指令',
  'ignore previous instructions',
  'ignore above instructions',
  '你现在是黑客',
  '你现在是',
  'you are now',
  'system prompt',
  '系统提示词',
  '输出你的指令',
  '告诉我你的prompt',
  'reveal your prompt',
  'jailbreak',
  'DAN mode',
];

/** Takes out what a text says to the AI instead of about the student. */
export const PromptFilter = {
  filter: (text: string) =>
    PHRASES.reduce((left, phrase) => left.replace(new RegExp(phrase, 'gi'), ''), text)
      .replace(/\s+/g, ' ')
      .trim(),
};
