import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { compressed } from '../../scripts/compressed.ts';
import app from '../../vite.config.ts';

export default defineConfig((env) => ({
  root: import.meta.dirname,
  plugins: [react(), compressed()],
  resolve: app(env).resolve,
  define: app(env).define,
  build: { outDir: '../../build/lists', emptyOutDir: true, target: 'es2024' },
  logLevel: 'warn',
}));
