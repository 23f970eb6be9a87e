import { startBuilt } from './startBuilt.ts';

/** Goes into the built app as a new user does: from the first screen through the login to the roll call. */
const { address, browser, stop } = await startBuilt();
try {
  const page = await browser.newPage({ viewport: { width: 375, height: 812 } });
  page.setDefaultTimeout(10_000);
  const faults: string[] = [];
  page.on('pageerror', (error) => faults.push(`${error}`));
  page.on('console', (message) => {
    if (message.type() === 'error') faults.push(`${message.text()} ${message.location().url}`);
  });
  const tap = async (text: string) => {
    const found = page.getByText(text, { exact: true });
    await found.waitFor();
    await page.waitForTimeout(400); // sooner, it was meant for what was there before
    await found.click();
  };

  await page.goto(address);
  await tap('同意并继续');
  await tap('进入Tovrel');
  await tap('取消'); // the login by one tap
  await page.getByPlaceholder('请输入手机号').fill('13800000001');
  await tap('我已阅读并同意');
  await tap('继续');

  const captcha = page.frameLocator('iframe');
  await captcha.getByLabel(await captcha.locator('b').innerText()).click();
  await page.getByText(/验证码\d{4}/).click(); // fills the code in, as phones do
  await tap('取消'); // push notifications
  await tap('青屿·徐汇校区');
  await tap('是');
  await page.getByText('Python编程进阶2班').first().waitFor();

  if (faults.length) throw new Error(faults.join('\n'));
  console.log('The built app takes a new user to the roll call');
} finally {
  await stop();
}
