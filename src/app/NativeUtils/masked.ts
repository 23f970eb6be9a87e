const SECRET = 'logincode|code|token|ticket|randstr|password|secret';

// The code of an error is none.
const IN_JSON = new RegExp(
  `("(?!error_code)(?:\\w*_)?(?:${SECRET})"\\s*:\\s*)("(?:[^"\\\\]|\\\\.)*"|[^,}\\]]+)`,
  'gi',
);
const IN_URL = new RegExp(`([?&](?:\\w*_)?(?:${SECRET})=)[^&#\\s]+`, 'gi');
const IN_WORDS = new RegExp(`((?:^|[\\s,])(?:${SECRET}):)[^\\s,]+`, 'gi');

/** A text for the log, without the codes, tokens, tickets and passwords that it names. */
export const masked = (text: string) =>
  text.replace(IN_JSON, '$1"***"').replace(IN_URL, '$1***').replace(IN_WORDS, '$1***');
