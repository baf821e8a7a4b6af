import { escaped, page } from '../page';
import { accountWithId } from '../profile/accounts';
import { examplePassword, travellers, type User } from '../profile/travellers';
import { cardsOf } from '../sales/travelerCards';

const style = `
  [name='traveller'] { border-color: var(--line); text-align: start; font-weight: 600; }
  [name='traveller']:hover { border-color: var(--accent); }
  [name='traveller'] small { font-weight: 400; }`;

export const notice = (title: string, text: string, status?: number) =>
  page(title, `<p>${text}</p>`, { status });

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
    { style },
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
