import { color } from '../../src/app/look';

const { style } = document.documentElement;

// The shell's style sheets share the app's colours and face: `var(--blue)`, `var(--face)`.
for (const [name, value] of Object.entries(color)) {
  if (typeof value === 'string') style.setProperty(`--${name}`, value);
}
style.setProperty(
  '--face',
  '-apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif',
);
