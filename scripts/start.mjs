// Starts the sandbox and the app, and prints the address to open.
import { installPackages, start } from './tools.mjs';

installPackages();

const port = process.env.PORT ?? '8081';
const address = `http://localhost:${port}`;
const children = [
  start('node', ['--import', 'tsx', 'sandbox/server.ts'], { stdio: ['ignore', 'inherit', 'inherit'] }),
  start('expo', ['start', '--web', '--port', port], {
    stdio: ['inherit', 'pipe', 'inherit'],
    env: { ...process.env, BROWSER: 'none', EXPO_NO_TELEMETRY: '1', EXPO_NO_TYPESCRIPT_SETUP: '1' },
  }),
];
children[1].stdout.pipe(process.stdout);

const stop = () => {
  for (const child of children) child.kill('SIGTERM');
};
for (const child of children) child.on('exit', () => stop());
process.on('SIGINT', stop);
process.on('SIGTERM', stop);

const answers = async () => {
  try {
    return (await fetch(address)).ok;
  } catch {
    return false;
  }
};
while (!(await answers())) await new Promise((resolve) => setTimeout(resolve, 500));
console.log(`\nOpen ${address}\n`);
