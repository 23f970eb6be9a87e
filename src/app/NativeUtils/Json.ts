/** A text that holds a value as JSON: what crosses to the shell. */
export type Json = string;

/** Reads such a text; an absent, empty or broken one gives nothing. */
export function readJson<Value>(text: Json | null | undefined): Value | undefined {
  if (!text) return;
  try {
    return (JSON.parse(text) as Value | null) ?? undefined;
  } catch {
    return;
  }
}
