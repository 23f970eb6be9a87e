/*
 * Lists two languages and, on a tap of the one not in use, asks for confirmation before its code
 * goes to changeLocalLanguage. The rows are marked from LANGUAGE_IS_EN, while the question is
 * worded by convertString, which is loaded at that tap.
 */
import { Alert } from 'react-native';
import { unlessLeft } from '../../app/api';
import { LANGUAGE_IS_EN } from '../../app/LocalizationUtils';
import { changeLocalLanguage } from '../../app/NativeUtils/device';
import { toast } from '../../app/NativeUtils/feedback';
import { Page } from '../../app/Page';
import { UNEXPLAINED } from '../../app/request1';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';

const LANGUAGES = [
  { name: '简体中文', code: 'zh_Hans', isEnglish: false },
  { name: 'English', code: 'en', isEnglish: true },
];

/** Asks in the language that is being chosen. The app speaks it from its next start on. */
async function choose(code: string) {
  // It brings the tables of all languages: only who changes theirs waits for it.
  const fetched = import('../../app/languages/convertString').catch(() => undefined);
  const tables = await unlessLeft(fetched);
  // A failed import became undefined above, so it ends here with a toast and no question.
  if (!tables) return toast(UNEXPLAINED);
  const { convertString } = tables;
  // The code is that of the tapped row: with 'en', say('取消') gives Cancel although the page around
  // it is still Chinese.
  const say = (text: string) => convertString(text, code);
  Alert.alert('', say('change_language_alert'), [
    { text: say('取消'), style: 'cancel' },
    { text: say('确定'), onPress: () => changeLocalLanguage(code) },
  ]);
}

export default function ChangeLanguage() {
  return (
    <Page title="多语言设置">
      <Scroll>
        <Rows>
          {LANGUAGES.map(({ name, code, isEnglish }) => {
            // With LANGUAGE_IS_EN false, 简体中文 is the chosen one (false === false) and gets no
            // onPress, so a tap on it does nothing.
            const chosen = isEnglish === LANGUAGE_IS_EN;
            return (
              <OptionRow
                key={code}
                name={name}
                chosen={chosen}
                onPress={chosen ? undefined : () => choose(code)}
              />
            );
          })}
        </Rows>
      </Scroll>
    </Page>
  );
}
