import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { findProgram } from './findBrowser';
import { test as base, expect, moving } from './fixtures';

/** Of each step: only what hangs takes as long. */
const timeout = 90_000;

async function findFreePort() {
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const address = server.address();
  server.close();
  return typeof address === 'object' && address?.port;
}

/** Where it is between eleven and noon: a ticket ends at midnight. */
function findTimeZone() {
  const hour = new Date().getUTCHours();
  return `Etc/GMT${hour < 11 ? '' : '+'}${hour - 11}`;
}

/** Runs in the page. Gives the control or heading of that name once it stands still, until then the page's text. */
async function findInPage(pattern: string, movingThings: string) {
  const name = new RegExp(pattern);
  const named = document.querySelectorAll(':is(button, input, h1, [role]):not([aria-disabled=true])');
  const found = [...named].find(
    (element) => name.test((element.ariaLabel ?? element.textContent).trim()) && element.checkVisibility(),
  );
  const place = () => JSON.stringify(found?.getBoundingClientRect());
  const before = place();
  for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
  const isStill = place() === before && !document.querySelector(movingThings);
  // biome-ignore lint/performance/useDomNodeTextContent: whoever reads of a failure wants the lines that show.
  if (!found || !isStill) return document.body.innerText;
  found.addEventListener('pointerdown', () => found.setAttribute('data-pressed', ''));
  return found;
}

/** Runs in the page. */
const isPressed = (element: Element) => !element.isConnected || element.hasAttribute('data-pressed');

/** Opens the app in the engine's own small browser. WebDriver is so plain that it needs no package. */
async function openApp(driver: string, address: string) {
  let session = '';
  const ask = async (path: string, body?: object) => {
    const answer = await fetch(`${driver}${session}${path}`, {
      method: body ? 'POST' : 'GET',
      body: JSON.stringify(body),
      signal: AbortSignal.timeout(timeout),
    });
    const { value } = await answer.json();
    if (!answer.ok) throw new Error(`${path}: ${value.error} ${value.message}`);
    return value;
  };
  const run = (script: (...args: never[]) => unknown, ...args: unknown[]) =>
    ask('/execute/sync', { script: `return (${script})(...arguments)`, args });
  const untilDone = (step: () => Promise<unknown>) =>
    expect(async () => void (await step())).toPass({ timeout, intervals: [100] });

  /** Looks into every window, since the login has its own. Answers a reference, as WebDriver writes it. */
  async function find(name: string | RegExp): Promise<Record<string, string>> {
    const pattern = typeof name === 'string' ? `^${name}$` : name.source;
    const texts: string[] = [];
    for (const handle of await ask('/window/handles')) {
      await ask('/window', { handle });
      const found = await run(findInPage, pattern, moving);
      if (typeof found === 'object') return found;
      texts.push(found);
    }
    throw new Error(`Waited for ${name}, while the page said:\n${texts.join('\n')}`);
  }

  const safari = {
    run,
    see: (name: string) => untilDone(() => find(name)),
    press: (name: string | RegExp) =>
      untilDone(async () => {
        const found = await find(name);
        await ask(`/element/${Object.values(found)}/click`, {});
        // Just then it may have begun to move. A window that has closed was pressed.
        if (!(await run(isPressed, found).catch(() => true))) throw new Error(`The press missed ${name}`);
      }),
    type: (name: string | RegExp, text: string) =>
      untilDone(async () => ask(`/element/${Object.values(await find(name))}/value`, { text })),
    countWindows: async () => (await ask('/window/handles')).length,
    reload: () => ask('/refresh', {}),
    takePicture: async () => Buffer.from(await ask('/screenshot'), 'base64'),
  };

  await untilDone(() => ask('/status'));
  session = `/session/${(await ask('/session', { capabilities: {} })).sessionId}`;
  // With its bars the browser is wider than a phone. A window that a page opens has none.
  const opener = `<button aria-label="Open" onclick="open('${address}','','noopener,width=400,height=800')">`;
  await ask('/url', { url: `data:text/html,${opener}` });
  await safari.press('Open');
  return safari;
}

type OfJourney = { safari: Awaited<ReturnType<typeof openApp>> };

export const test = base.extend<OfJourney>({
  /** A window of Safari's engine as wide as a phone, with the app as it starts for the first time. */
  safari: async ({ baseURL }, use, testInfo) => {
    if (!findProgram('WebKitWebDriver') || !findProgram('Xvfb')) {
      console.log("Safari's engine was not tried: it takes Debian's packages webkit2gtk-driver and xvfb.");
      testInfo.skip();
    }
    using screen = spawn('Xvfb', ['-displayfd', '1'], { stdio: ['ignore', 'pipe', 'ignore'] });
    const [display] = await once(screen.stdout, 'data', { signal: AbortSignal.timeout(timeout) });
    const port = await findFreePort();
    using _driver = spawn('WebKitWebDriver', [`--port=${port}`], {
      stdio: 'ignore',
      env: {
        ...process.env,
        DISPLAY: `:${display}`.trim(),
        LC_ALL: 'C',
        TZ: findTimeZone(),
        // What draws in place of a graphics card can crash.
        WEBKIT_SKIA_ENABLE_CPU_RENDERING: '1',
      },
    });
    const safari = await openApp(`http://127.0.0.1:${port}`, String(baseURL));
    await use(safari);
    if (testInfo.status !== testInfo.expectedStatus)
      writeFileSync(testInfo.outputPath('safari.png'), await safari.takePicture());
  },
});
