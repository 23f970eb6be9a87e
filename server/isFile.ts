/** A file is no reply with a login, and may be long. Whatever else a reply says it is, it may have one. */
export const isFile = ({ headers }: Response) =>
  /^(image|audio|video)\//.test(headers.get('Content-Type') ?? '') ||
  !!headers.get('Content-Disposition')?.startsWith('attachment');
