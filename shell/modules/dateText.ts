/** Local time as "2026-09-20 10:30", which is how Swedes write it. */
export const dateText = (date: Date) => date.toLocaleString('sv').slice(0, 16);
