/** A colleague's name, or the mobile while there is none. */
export const getUserNameStr = (person?: { name?: string; mobile?: string } | null) =>
  person?.name || person?.mobile || '';
