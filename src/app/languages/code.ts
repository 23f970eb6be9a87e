import { nativePublicModule } from '../NativeUtils/modules';

/** The shell's language when the app started. */
export const localizationCode = nativePublicModule.getCurrentLanguage() ?? '';

export const isEnglish = (code: string) => code.startsWith('en');
export const LANGUAGE_IS_EN = isEnglish(localizationCode);
