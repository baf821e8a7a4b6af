const byId = (id) => document.getElementById(id);

const element = (tag, properties, ...children) => {
  const made = Object.assign(document.createElement(tag), properties);
  made.append(...children);
  return made;
};

// "neverFinal" becomes "Never final", "remote-config" becomes "Remote config".
const inWords = (name) => {
  const words = name.replace(/(?<=[a-z])[A-Z]/g, (letter) => ` ${letter.toLowerCase()}`).replaceAll('-', ' ');
  return words.charAt(0).toUpperCase() + words.slice(1);
};

const choice = (name, options) =>
  element(
    'fieldset',
    {},
    element('legend', { textContent: inWords(name) }),
    element(
      'div',
      { className: 'choices' },
      ...options.map((value) =>
        element('label', {}, element('input', { type: 'radio', name, value }), inWords(value)),
      ),
    ),
  );

const ticks = (name, options) =>
  element(
    'fieldset',
    {},
    element('legend', { textContent: inWords(name) }),
    ...options.map((value) =>
      element(
        'label',
        { className: 'check' },
        element('input', { type: 'checkbox', name, value }),
        ` ${inWords(value)}`,
      ),
    ),
  );

const ask = async (path, method = 'GET', body = undefined) => {
  const answer = await fetch(path, {
    method,
    headers: { 'X-Control': 'page' },
    body: body && JSON.stringify(body),
  });
  const text = await answer.text();
  if (!answer.ok) throw new Error(JSON.parse(text).errorText);
  return text && JSON.parse(text);
};

const tell = (problem) => {
  byId('problem').textContent = problem;
};

const attempt = (deed) =>
  deed().then(
    () => tell(''),
    (error) => tell(error.message),
  );

let situations = {};

const change = (changes) =>
  attempt(async () => {
    await ask('situations', 'PUT', { ...situations, ...changes });
    await showSituations();
  });

const without = (record, name) => Object.fromEntries(Object.entries(record).filter(([key]) => key !== name));

const newsInWords = (news) =>
  [
    news.cancelled && 'cancelled',
    news.skips && `no stop at ${news.skips.join(', ')}`,
    news.replacedByBus && 'replaced by bus',
    news.delay && `${Math.abs(news.delay)} min ${news.delay < 0 ? 'early' : 'late'}`,
    news.liveAt && `live ${news.liveAt} only`,
    news.catchesUp && 'catches up',
    news.platform && `platform ${news.platform}`,
    news.hadNoPlatform && 'none before',
    'occupancy' in news && `occupancy ${news.occupancy || 'unknown'}`,
    news.reconstruction && `reconstruction ${news.reconstruction}`,
    news.refusedOn && `refused on ${news.refusedOn.join(', ')}`,
    ...(news.tripMessages ?? []).map((topic) => `${inWords(topic).toLowerCase()} (trip)`),
    ...(news.legMessages ?? []).map((topic) => `${inWords(topic).toLowerCase()} (leg)`),
  ]
    .filter(Boolean)
    .join(', ') || 'on time';

const trainRow = ([name, news]) =>
  element(
    'li',
    {},
    `${name}: ${newsInWords(news)}`,
    element('button', {
      type: 'button',
      textContent: 'Remove',
      ariaLabel: `Remove ${name}`,
      onclick: () => change({ trains: without(situations.trains, name) }),
    }),
  );

const { services, troubles, topics, trains, ...choices } = await ask('choices');

byId('services').append(...services.map((name) => choice(name, ['works', ...troubles])));
byId('situations').append(...Object.entries(choices).map(([name, options]) => choice(name, options)));
byId('set').before(ticks('tripMessages', topics), ticks('legMessages', topics));
byId('train').elements.reconstruction.append(
  ...choices.reconstruction.map((value) => element('option', { value, textContent: inWords(value) })),
);
byId('timetable').append(...trains.map(({ name, way }) => element('option', { value: name, label: way })));

// These lists scroll and hold no control that the keyboard could go to.
for (const id of ['subscriptions', 'log']) byId(id).tabIndex = 0;

const showSituations = async () => {
  situations = await ask('situations');
  for (const name of services) {
    byId('services').elements[name].value = situations.services[name] ?? 'works';
  }
  for (const name in choices) byId('situations').elements[name].value = situations[name];
  byId('slow').value = situations.slowSeconds;
  byId('order-seconds').value = situations.orderSeconds;
  byId('code-seconds').value = situations.codeSeconds;
  byId('trains').replaceChildren(...Object.entries(situations.trains).map(trainRow));
};

const showSettings = async () => {
  const settings = await ask('remote-config');
  // The default value, so that what somebody is typing stays.
  byId('settings').lines.defaultValue = Object.entries(settings)
    .map(([key, value]) => `${key}=${value}`)
    .join('\n');
};

const clockTime = (time) =>
  element('time', { dateTime: time, textContent: new Date(time).toLocaleTimeString('en-GB') });

const showLog = async () => {
  const reports = await ask('log');
  const rows = reports
    .slice(-50)
    .reverse()
    .map(({ service, time, entry }) =>
      element(
        'li',
        {},
        clockTime(time),
        element('span', { textContent: inWords(service) }),
        element('code', { textContent: JSON.stringify(entry) }),
      ),
    );
  byId('log').replaceChildren(...rows);
};

const weekdays = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'];

const subscriptionRow = ({ trip: { trains, details }, weekPlanning, recurrence, enabled, language }) =>
  element(
    'li',
    {},
    ...[
      `${details?.departure?.name ?? '?'} – ${details?.destination?.name ?? '?'}`,
      `train ${trains.map(({ trainNumber }) => trainNumber).join(', ')}`,
      weekdays.filter((_, day) => weekPlanning[day] === '1').join(', '),
      recurrence ? 'every week' : 'once',
      enabled ? `alerts in ${language}` : 'muted',
    ].map((textContent) => element('span', { textContent })),
  );

const showSubscriptions = async () => {
  const subscriptions = await ask('alerts');
  byId('subscriptions').replaceChildren(...subscriptions.map(subscriptionRow));
};

const orderRow = ({ cents, referenceForPayment, status, receivables }) =>
  element(
    'li',
    {},
    ...[
      `${(cents / 100).toFixed(2)} EUR`,
      referenceForPayment,
      status,
      receivables.map((one) => `${one.productId} for ${one.traveler} (${one.status})`).join(', '),
    ].map((textContent) => element('span', { textContent })),
  );

const bankAppButton = (id, textContent, request) =>
  element('button', {
    type: 'button',
    textContent,
    ariaLabel: `${textContent}: payment ${id}`,
    onclick: () =>
      attempt(async () => {
        await ask(`provider/pay/${id}/${request}`, 'POST');
        await showPayments();
      }),
  });

const paymentRow = ({ id, amount, currencyCode, merchantReference, status }) =>
  element(
    'li',
    {},
    ...[`${(amount / 100).toFixed(2)} ${currencyCode}`, `for ${merchantReference}`, status].map(
      (textContent) => element('span', { textContent }),
    ),
    ...(status === 'REDIRECTED'
      ? [bankAppButton(id, 'Confirm in the bank app', 'confirm'), bankAppButton(id, 'Cancel', 'cancel')]
      : []),
  );

/** Shows the newest first, and leaves a list alone that has not changed: its buttons and links would lose the focus. */
const shownAs = (id, path, row) => {
  let shown;
  return async () => {
    const entries = await ask(path);
    if (JSON.stringify(entries) === shown) return;
    shown = JSON.stringify(entries);
    byId(id).replaceChildren(...entries.reverse().map(row));
  };
};

const showOrders = shownAs('orders', 'sales/orders', orderRow);

const showPayments = shownAs('payments', 'payments', paymentRow);

const cards = Object.entries(await ask('payments/test-cards')).map(([kind, number]) => `${number} (${kind})`);
byId('cards').textContent = `Test cards: ${cards.join(', ')}.`;

const voucherRow = ({ kind, name, code, link }) =>
  element(
    'li',
    {},
    element('code', { textContent: code }),
    element('span', { textContent: `${inWords(kind)}: ${inWords(name).toLowerCase()}` }),
    element('a', {
      href: link,
      target: '_blank',
      textContent: 'Open in the app',
      ariaLabel: `Open ${code} in the app`,
    }),
  );

const showVouchers = shownAs('vouchers', 'sales/vouchers', voucherRow);

const mailRow = ({ time, to, subject, action, link }) =>
  element(
    'li',
    {},
    clockTime(time),
    element('strong', { textContent: subject }),
    element('span', { textContent: `to ${to}` }),
    element('a', { href: link, target: '_blank', textContent: action }),
  );

const showMails = shownAs('mails', 'profile/mails', mailRow);

const showDeedsOfApp = () =>
  Promise.all([showMails(), showOrders(), showPayments(), showVouchers(), showSubscriptions(), showLog()]);

const showAll = () =>
  attempt(async () => {
    await Promise.all([showSituations(), showSettings(), showDeedsOfApp()]);
  });

byId('services').onchange = ({ target: { name, value } }) => {
  const others = without(situations.services, name);
  change({ services: value === 'works' ? others : { ...others, [name]: value } });
};

byId('situations').onchange = ({ target: { name, value } }) => change({ [name]: value });

byId('slow').onchange = ({ target }) => change({ slowSeconds: target.valueAsNumber || 0 });

byId('order-seconds').onchange = ({ target }) => change({ orderSeconds: target.valueAsNumber || 0 });

byId('code-seconds').onchange = ({ target }) => change({ codeSeconds: target.valueAsNumber || 0 });

byId('train').onsubmit = async (event) => {
  event.preventDefault();
  const { name, delay, liveAt, platform, occupancy, catchesUp, cancelled, replacedByBus } =
    event.target.elements;
  const { reconstruction, refusedOn } = event.target.elements;
  const ticked = new FormData(event.target);
  const train = name.value.replaceAll(' ', '').toUpperCase();
  const news = {
    ...(delay.value && { delay: delay.valueAsNumber }),
    ...(liveAt.value && { liveAt: liveAt.value }),
    ...(platform.value && { platform: platform.value }),
    ...(occupancy.value && { occupancy: Number(occupancy.value) }),
    ...(catchesUp.checked && { catchesUp: true }),
    ...(cancelled.checked && { cancelled: true }),
    ...(replacedByBus.checked && { replacedByBus: true }),
    ...(reconstruction.value && { reconstruction: reconstruction.value }),
    ...(refusedOn.value && { refusedOn: [refusedOn.value] }),
    tripMessages: ticked.getAll('tripMessages'),
    legMessages: ticked.getAll('legMessages'),
  };
  event.target.reset();
  await change({ trains: { ...situations.trains, [train]: news } });
};

byId('settings').onsubmit = (event) => {
  event.preventDefault();
  const lines = event.target.lines.value.split('\n').filter((line) => line.includes('='));
  const settings = lines.map((line) => [
    line.slice(0, line.indexOf('=')).trim(),
    line.slice(line.indexOf('=') + 1),
  ]);
  attempt(async () => {
    await ask('remote-config', 'PUT', Object.fromEntries(settings));
    await showSettings();
    byId('settings').reset();
  });
};

byId('reset').onclick = () =>
  attempt(async () => {
    await ask('reset', 'POST');
    await showAll();
    byId('settings').reset();
  });

// Tests and other pages change things too.
window.onfocus = showAll;
setInterval(() => showDeedsOfApp().catch((error) => tell(error.message)), 2000);
showAll();
