// Starts the sandbox and the app, and prints the address to open.
import { bundlerAt, bundlerSettings } from './bundler.mjs';
import { installPackages, isTaken, start } from './tools.mjs';

await installPackages();

const port = process.env.PORT || '8081';
const address = `http://localhost:${port}`;

for (const [needed, remedy] of [
  [
    process.env.SANDBOX_PORT || '8090',
    "Perhaps this app runs in another window already. If not, name another one in SANDBOX_PORT and in the settings file's SANDBOX_HOST.",
  ],
  [port, 'Name another one in PORT.'],
]) {
  if (!(await isTaken(needed))) continue;
  console.error(`Port ${needed} is taken. ${remedy}`);
  process.exit(1);
}

const children = [
  start(['--import', 'tsx', 'sandbox/server.ts'], { stdio: ['ignore', 'inherit', 'inherit'] }),
  start(bundlerAt(port), {
    stdio: ['inherit', 'pipe', 'inherit'],
    env: { ...process.env, ...bundlerSettings, BROWSER: 'none' },
  }),
];
children[1].stdout.pipe(process.stdout);

let isStopping = false;
const stop = () => {
  isStopping = true;
  for (const child of children) child.kill('SIGTERM');
};
process.on('SIGINT', stop);
process.on('SIGTERM', stop);
for (const child of children) {
  child.on('exit', () => {
    if (isStopping) return;
    // One is of no use without the other.
    process.exitCode = 1;
    stop();
  });
}

const answers = async () => {
  try {
    return (await fetch(address)).ok;
  } catch {
    return false;
  }
};
while (!isStopping && !(await answers())) await new Promise((resolve) => setTimeout(resolve, 500));
if (!isStopping) console.log(`\nOpen ${address}\n`);
