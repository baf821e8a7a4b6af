import { accountWithId } from '../profile/accounts';
import { examplePassword, travellers, type User } from '../profile/travellers';
import { cardsOf } from '../sales/travelerCards';

const escaped = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

// On top of the control page's style.
const style = `
  body { max-width: 440px; }
  main, form, label { display: grid; grid-template-columns: minmax(0, 1fr); gap: 10px; }
  label { gap: 2px; }
  p { margin: 0; }
  button, input { min-height: 44px; }
  small { display: block; color: var(--quiet); font-size: 13px; overflow-wrap: anywhere; }
  [name='traveller'] { border-color: var(--line); text-align: start; font-weight: 600; }
  [name='traveller']:hover { border-color: var(--accent); }
  [name='traveller'] small { font-weight: 400; }
  [name='cancel'] { border-color: transparent; }
  #problem { min-height: 0; margin: 0; }`;

const page = (title: string, content: string, status = 200) =>
  new Response(
    `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${title}</title>
    <link rel="icon" href="data:," />
    <link rel="stylesheet" href="/page.css" />
    <style>${style}</style>
  </head>
  <body>
    <main><h1>${title}</h1>${content}</main>
  </body>
</html>`,
    { status, headers: { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' } },
  );

export const notice = (title: string, text: string, status?: number) => page(title, `<p>${text}</p>`, status);

function travellerButton(example: User): string {
  const { id, firstname, lastname, email } = accountWithId(example.id)?.user ?? example;
  const count = cardsOf(id).length;
  return `<button name="traveller" value="${id}">
    ${escaped(`${firstname} ${lastname}`)}
    <small>${escaped(email)} · ${count || 'no'} travel card${count === 1 ? '' : 's'}</small>
  </button>`;
}

export const loginPage = ({ problem = '', email = '' } = {}) =>
  page(
    'Sandbox login',
    `<section>
      <h2>As an example traveller</h2>
      <form method="post">${Object.values(travellers).map(travellerButton).join('')}</form>
    </section>
    <section>
      <h2>With an e-mail address</h2>
      <form method="post">
        ${problem && `<p id="problem" role="alert">${problem}</p>`}
        <label>E-mail address
          <input name="email" type="email" autocomplete="username" value="${escaped(email)}" required />
        </label>
        <label>Password
          <input name="password" type="password" autocomplete="current-password" required ${problem && 'autofocus'} />
        </label>
        <small>The example travellers begin with the password ${examplePassword}</small>
        <button>Log in</button>
      </form>
    </section>
    <form method="post"><button name="cancel">Cancel</button></form>`,
  );

export const newPasswordPage = ({ email }: User) =>
  page(
    'Set a new password',
    `<section>
      <form method="post">
        <p>For ${escaped(email)}</p>
        <label>New password
          <input name="password" type="password" autocomplete="new-password" required />
        </label>
        <button>Save</button>
      </form>
    </section>`,
  );
