import { execFileSync } from 'node:child_process';
import type { Plugin } from 'vite';
import app from '../package.json' with { type: 'json' };

function newName() {
  const time = new Date().toISOString().replace(/\D/g, '').slice(0, 14);
  try {
    const commit = execFileSync('git', ['rev-parse', '--short', 'HEAD'], {
      encoding: 'utf8',
      stdio: 'pipe',
    });
    return `${time}.${commit.trim()}`; // the app shows what follows the dot
  } catch {
    return time; // the sources came without their history
  }
}

/** Names each build, for itself as `__BUILD__` and for open pages that ask for the newest one. */
export function buildName(): Plugin {
  let name = '';
  return {
    name: 'build-name',
    config(_, { command }) {
      if (command === 'build') name = newName();
      return { define: { __BUILD__: JSON.stringify(name) } };
    },
    configureServer({ middlewares }) {
      middlewares.use('/pushy', (_, response) => response.end('{}'));
    },
    generateBundle() {
      for (const system of ['ios', 'android']) {
        const source = JSON.stringify({ [app.version]: name });
        this.emitFile({ type: 'asset', fileName: `pushy/${system}.json`, source });
      }
    },
  };
}
