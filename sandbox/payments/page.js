// A payment may also end elsewhere, as in the bank app. Then its page goes on by itself, unless a button was faster.
let isLeaving = false;
document.forms[0].onsubmit = () => {
  isLeaving = true;
};

setInterval(async () => {
  const answer = await fetch(`${location.pathname}/wait`, { method: 'POST' });
  const { address } = await answer.json();
  if (address && !isLeaving) location.replace(address);
}, 1000);
