/*
 * Builds the app for Android and iOS side by side, each in a folder of its own under build. React
 * Native's bundler writes a plain script with its source map, the map is searched for browser
 * modules, and Hermes turns the script into bytecode. A failure in either system rejects the whole
 * run.
 */
import { execFile } from 'node:child_process';
import { copyFileSync, mkdirSync, readFileSync, statSync } from 'node:fs';
import { promisify } from 'node:util';

const run = promisify(execFile);
const HERMES = {
  linux: 'linux64-bin/hermesc',
  darwin: 'osx-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
}[process.platform as string];

interface SourceMap {
  sections: { map: { sources: string[] } }[];
}

/** Builds what a phone's shell runs: the app without a browser's parts, compiled by Hermes. */
async function bundle(system: string) {
  const folder = `build/${system}`;
  const script = `${folder}/app.js`;
  const program = `${folder}/app.bundle`;
  mkdirSync(folder, { recursive: true });

  const options = {
    platform: system,
    'entry-file': 'src/main.tsx',
    dev: 'false',
    minify: 'false', // Hermes does it
    'bundle-output': script,
    'sourcemap-output': `${script}.map`,
    'assets-dest': folder,
  };
  // Each option becomes two arguments: `platform: 'ios'` gives `--platform` and `ios`.
  const given = Object.entries(options).flatMap(([name, value]) => [`--${name}`, value]);
  await run('react-native', ['bundle', ...given]);

  copyFileSync('shell/public/CAPTCHA.html', `${folder}/CAPTCHA.html`); // shown in a web view

  const { sections }: SourceMap = JSON.parse(readFileSync(`${script}.map`, 'utf8'));
  const sources = sections.flatMap(({ map }) => map.sources);
  const strays = sources.filter((file) => /\.web\.|\/react-dom\/|\/react-native-web\//.test(file));
  // Thrown before Hermes runs, so a script with a stray, such as `Button.web.tsx`, is never
  // compiled.
  if (strays.length) throw new Error(`For browsers only, but in the ${system} bundle: ${strays}`);

  await run(`node_modules/hermes-compiler/hermesc/${HERMES}`, [
    ...['-O', '-w', '-emit-binary', '-out', program, script],
  ]);
  console.log(`${program}: ${(statSync(program).size / 1e6).toFixed(1)} MB`);
}

await Promise.all(['android', 'ios'].map(bundle));
