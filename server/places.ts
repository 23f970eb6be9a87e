/** What the backend answers, by the first part of the address. All others are files and pages of the app. */
export const places = ['api', 'session', 'phone', 'web'] as const;
