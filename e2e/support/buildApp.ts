import { run } from '../../scripts/setup.mjs';

export default function buildApp(): void {
  run('node', ['scripts/buildWeb.ts']);
}
