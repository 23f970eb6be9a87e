export const LocalizedString = (text?: string) => text ?? '';
