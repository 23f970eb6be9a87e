const SCRIPT = /<script\b.*?<\/script\s*>/gis;
const TAG = /<[^>]+>/g;
const HANDLER = /\s*\bon\w+\s*=\s*(?:(["'])[^"']*\1|[^\s>]*)/gi;

const ESCAPES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#x27;',
};

/** Takes scripts out of a text, and leaves no tag that works. Words such as "Monday = 1" stay. */
export const XSSFilter = {
  sanitize(text: string) {
    const harmless = text.replace(SCRIPT, '').replace(TAG, (tag) => tag.replace(HANDLER, ''));
    return harmless.search(TAG) < 0
      ? harmless
      : harmless.replace(/[&<>"']/g, (sign) => ESCAPES[sign]);
  },
};
