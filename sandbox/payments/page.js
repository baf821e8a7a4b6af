// In a browser the app can't see where this page goes, so it is told. A phone's web view sees that by itself.
const isFramed = window.parent !== window;

const tell = (address) => isFramed && window.parent.postMessage({ address }, '*');

/** Adds nothing to the history, which a frame shares with the app. */
function goTo(address) {
  if (isFramed && !address.startsWith('http')) tell(address);
  else location.replace(address);
}

let watch;

async function ask(name) {
  const answer = await fetch(`${location.pathname}/${name}`, { method: 'POST' });
  if (!answer.ok) throw new Error(`The provider answered ${answer.status}`);
  return (await answer.json()).address;
}

const buttons = document.getElementById('buttons');
const problem = document.getElementById('problem');

/** The payment may end elsewhere: in the bank app. */
function watchPayment() {
  const mine = setTimeout(async () => {
    const address = await ask('wait').catch(() => undefined);
    if (watch !== mine) return;
    if (address) goTo(address);
    else watchPayment();
  }, 1000);
  watch = mine;
}

async function press({ name }) {
  // What the button leads to must not be overtaken by what the watch finds.
  clearTimeout(watch);
  watch = undefined;
  problem.textContent = '';
  try {
    goTo(await ask(name));
    if (name === 'bankApp') watchPayment();
  } catch {
    problem.textContent = 'That did not work. Please try again.';
    watchPayment();
  }
}

tell(location.href);
if (buttons) {
  for (const button of buttons.querySelectorAll('button')) button.onclick = () => press(button);
  watchPayment();
}
