/** Takes the tests to another moment: `TEST_DATE="2027-02-28 23:50" npx vitest run`. */
const shift = new Date(import.meta.env.TEST_DATE).getTime() - Date.now();
const now = () => Real.now() + shift;
const Real = Date;

globalThis.Date = new Proxy(Real, {
  construct: (_, parts, target) =>
    Reflect.construct(Real, parts.length ? parts : [now()], target === Date ? Real : target),
  get: (_, key) => (key === 'now' ? now : Reflect.get(Real, key)),
});
