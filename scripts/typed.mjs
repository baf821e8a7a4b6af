// Runs a command that is written in TypeScript: node scripts/typed.mjs NAME …
import { installPackages, run } from './tools.mjs';

const [name, ...values] = process.argv.slice(2);
await installPackages();
process.exitCode = run('node', ['--import', 'tsx', `scripts/${name}.ts`, ...values]) ? 0 : 1;
