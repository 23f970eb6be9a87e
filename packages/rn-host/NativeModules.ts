// biome-ignore lint/suspicious/noExplicitAny: each module has a type of its own, which the app knows
type Modules = Record<string, any>;

/** The modules that the shell has installed under this name, as phones do. */
export const NativeModules = new Proxy({} as Modules, {
  get: (_, name: string) =>
    (globalThis as { nativeModuleProxy?: Modules }).nativeModuleProxy?.[name],
});
