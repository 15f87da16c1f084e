import { spawnSync } from 'node:child_process';

for (const step of ['tsc', 'tsc -p server', 'biome check', 'vitest run', 'vite build']) {
  const { status } = spawnSync(`npx ${step}`, { stdio: 'inherit', shell: true });
  if (status !== 0) process.exit(status ?? 1);
}
