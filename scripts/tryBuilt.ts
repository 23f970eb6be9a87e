import { startBuilt } from './startBuilt.ts';

/** Opens the built app as a new user does, up to its first screen. */
const { address, browser, stop } = await startBuilt();
try {
  const page = await browser.newPage({ viewport: { width: 375, height: 812 } });
  const faults: string[] = [];
  page.on('pageerror', (error) => faults.push(`${error}`));
  page.on(
    'console',
    (message) =>
      message.type() === 'error' && faults.push(`${message.text()} ${message.location().url}`),
  );
  await page.goto(address);
  const screen = page.locator('.window').getByText(/./).first();
  await screen.waitFor();
  if (faults.length) throw new Error(faults.join('\n'));
  console.log(`The first screen shows: ${await screen.innerText()}`);
} finally {
  await stop();
}
