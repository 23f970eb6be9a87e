import { resolve } from 'node:path';
import type { Rolldown } from 'vite';

type Modules = Pick<Rolldown.PluginContext, 'getModuleInfo'>;

/** An index that imports more than anybody needs: only what is named counts. */
const isIndex = (id: string) => /\/(rn-host|react-native-web\/dist)\/index\.\w+$/.test(id);

/** Where an index has a name from: a file of its own, or else react-native-web's folder. */
function sourceOf(name: string, index: string, modules: Modules): string | undefined {
  const { code = '', importedIds = [] } = modules.getModuleInfo(index) ?? {};
  const file = new RegExp(`\\b${name}\\b[^{}]*} from ['"]\\.(/\\w+)['"]`).exec(code ?? '')?.[1];
  const source = importedIds.find((id) => id.includes(file ? `${file}.` : `/exports/${name}/`));
  const next = importedIds.find(isIndex);
  return source ?? (next && sourceOf(name, next, modules));
}

function importsOf(id: string, modules: Modules) {
  const { code, importedIds = [] } = modules.getModuleInfo(id) ?? {};
  const lists = [...(code ?? '').matchAll(/{([^{}]*)} from ['"]react-native/g)];
  const names = lists.flatMap(([, list]) => list.match(/\w+/g) ?? []);
  return importedIds.flatMap((next) =>
    isIndex(next) ? names.flatMap((name) => sourceOf(name, next, modules) ?? []) : next,
  );
}

/** All that these files import, and what that imports in turn. */
function neededBy(files: string[], modules: Modules) {
  const needed = new Set(files.map((file) => resolve(file)));
  for (const id of needed) {
    for (const next of importsOf(id, modules)) needed.add(next);
  }
  return needed;
}

const areaOf = (id: string) => /\/src\/(\w+)\//.exec(id)?.[1] ?? null;

/**
 * How the app is cut into files: one to start with; what all pages that it may start on share, and what
 * those of one name share with others; and one per area and package with what else pages share. The
 * rest each page loads for itself. So a new page adds nothing to the first screen.
 */
export function chunks(firstPages: Record<string, string[]>): Rolldown.CodeSplittingOptions {
  let needed: Map<string, Set<string>> | undefined;
  function whoNeeds(id: string, modules: Modules) {
    needed ??= new Map(
      Object.entries(firstPages).map(([name, files]) => [name, neededBy(files, modules)]),
    );
    return [...needed.keys()].filter((name) => needed?.get(name)?.has(id));
  }

  // A file takes along what its modules import, so what more pages need comes first.
  return {
    groups: [
      { name: 'start', tags: ['$initial'], priority: 4 },
      {
        name: (id, modules) => (whoNeeds(id, modules).length > 1 ? 'first' : null),
        debugName: 'first',
        minShareCount: 2,
        priority: 3,
      },
      {
        name: (id, modules) => whoNeeds(id, modules)[0] ?? null,
        debugName: 'first of one name',
        minShareCount: 2,
        priority: 2,
      },
      {
        name: 'common',
        test: /\/(src\/common|packages|node_modules)\//,
        minShareCount: 5,
        priority: 1,
      },
      { name: areaOf, debugName: 'areas', minShareCount: 3 },
    ],
  };
}
