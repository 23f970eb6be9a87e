import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { compressed } from '../../scripts/compressed.ts';

export default defineConfig({
  root: import.meta.dirname,
  plugins: [react(), compressed()],
  resolve: { alias: { 'react-native': 'react-native-web' } },
  define: { global: 'globalThis', __DEV__: 'false' },
  build: { outDir: '../../build/empty', emptyOutDir: true, target: 'es2024' },
  logLevel: 'warn',
});
