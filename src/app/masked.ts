const SECRET = 'logincode|code|token|ticket|randstr|password|secret';

// The code of an error is none.
const IN_JSON = new RegExp(
  `("(?!error_code)(?:\\w*_)?(?:${SECRET})"\\s*:\\s*)("(?:[^"\\\\]|\\\\.)*"|[^,}\\]]+)`,
  'gi',
);
const IN_URL = new RegExp(`([?&](?:\\w*_)?(?:${SECRET})=)[^&#\\s]+`, 'gi');

/** A text for the log: codes, tokens, tickets and passwords in its JSON and its addresses are hidden. */
export const masked = (text: string) => text.replace(IN_JSON, '$1"***"').replace(IN_URL, '$1***');
