import { useNavigation } from '@react-navigation/native';
import { BackHandler } from 'rn-host';
import { expect, test } from 'vitest';
import { app, openScreen } from '../../test/openPage';
import { ask } from '../common/ask';
import { CustomButton } from './CustomButton';
import { lastFront } from './front';
import { jumpPage, useGoBack } from './navigation';
import { Page } from './Page';
import { Text } from './Text';

const done: string[] = [];

/** Both pages have their button in the same place. */
function Screen({ isForm = false }) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const open = () => jumpPage(navigation, 'test_screen' as never, { isForm: true } as never);
  const press = isForm ? goBack : () => done.push('删除');
  return (
    <Page title={isForm ? '表单' : '列表'}>
      <CustomButton onPress={press} accessibilityLabel={isForm ? '提交' : '删除'}>
        <Text>按</Text>
      </CustomButton>
      <Text onPress={open}>填写</Text>
      <Text onPress={() => ask('确定?')}>询问</Text>
    </Page>
  );
}

/** A thumb's tap, which tells where it falls. */
const tapAt = (clientX: number, clientY: number) =>
  document
    .elementFromPoint(clientX, clientY)
    ?.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, clientX, clientY }));

/** Two taps as fast as a thumb can. */
async function tapTwice(text: string) {
  const { x, y } = (await app.sees(text)).getBoundingClientRect();
  tapAt(x + 1, y + 1);
  await new Promise((over) => setTimeout(over, 90));
  tapAt(x + 1, y + 1);
}

test('the second tap of a quick pair does nothing to what comes out from under the first', async () => {
  await openScreen(Screen);
  await app.tap('填写');
  await tapTwice('提交');
  await app.sees('列表');
  expect(done).toEqual([]);
  await app.tap('删除');
  expect(done).toEqual(['删除']);

  await app.tap('询问');
  await tapTwice('确定');
  expect(done).toEqual(['删除']);
});

test('the back arrow, which stays where it is, counts again as soon as the back key', async () => {
  await openScreen(Screen);
  await app.tap('填写');
  await app.sees('表单');
  await app.back();
  await app.sees('列表');
  const arrow = await app.sees('返回');
  lastFront.time = performance.now() - 320;
  arrow.click(); // like all clicks without a finger, on the spot of the last one
  await app.windowClosed();
});

test('two quick steps back leave one page', async () => {
  await openScreen(Screen);
  await app.tap('填写');
  await app.sees('表单');
  for (let times = 0; times < 2; times++) {
    BackHandler.press();
    await new Promise((over) => setTimeout(over, 90));
  }
  await app.sees('列表');
  lastFront.time -= 300;
  BackHandler.press();
  await app.windowClosed();
});
