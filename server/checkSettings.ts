/*
 * Ends the start with a sentence when Node is older than 24, or PORT or TOVREL_API can't be used.
 */
import { giveUp } from './giveUp';

const { PORT = '', TOVREL_API } = process.env;

if (Number.parseInt(process.versions.node, 10) < 24) {
  giveUp(`Tovrel needs Node 24, and this is ${process.version}: start it with npm start.`);
}
// An empty PORT counts as 0 and passes, while text becomes NaN and fails.
if (!(Number(PORT) >= 0 && Number(PORT) < 65_536)) {
  giveUp(`PORT must be a number below 65536, not ${PORT}.`);
}
if (TOVREL_API && !/^https?:\/\//.test(TOVREL_API)) {
  giveUp('TOVREL_API must begin with http:// or https://.');
}
