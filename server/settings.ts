/*
 * Reads the environment once, on import, and ends the process where Node or a value won't do; the
 * rest becomes the settings.
 */
import { giveUp } from './giveUp.ts';

if (Number.parseInt(process.versions.node, 10) < 24) {
  giveUp(`Tovrel needs Node 24, and this is ${process.version}: start it with npm start.`);
}

const { PORT = '', TOVREL_HOST, TOVREL_API = '', TOVREL_STUDENTS = '' } = process.env;
// Digits only: Number would also take 1e3. An empty PORT passes and becomes 8080 below.
if (!/^\d*$/.test(PORT) || Number(PORT) > 65_535) {
  giveUp(`PORT must be a whole number below 65536, not ${PORT}.`);
}
if (!/^\d*$/.test(TOVREL_STUDENTS)) {
  giveUp(`TOVREL_STUDENTS must be a whole number, not ${TOVREL_STUDENTS}.`);
}
if (TOVREL_API && !(/^https?:\/\//.test(TOVREL_API) && URL.canParse(TOVREL_API))) {
  giveUp('TOVREL_API must be a whole address that begins with http:// or https://.');
}

/** What README tells of. An empty one counts as none. */
export const settings = {
  port: Number(PORT || 8080),
  host: TOVREL_HOST || 'localhost',
  institution: TOVREL_API,
  students: Number(TOVREL_STUDENTS) || undefined,
};
