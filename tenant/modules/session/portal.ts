/*
 * Lets the users of an organisation sign in on a web page and hands the app a ticket for it. The
 * page posts a name and password, or a remembered visitor id, to portal/ticket and passes the
 * returned ticket on to the app around it. The app's sign-in call then exchanges the ticket for a
 * person through redeemTicket. Tickets are used up by that, while visitor ids stay valid for later
 * visits.
 */
import { randomUUID } from 'node:crypto';

import { Page, type Module } from '../../module';
import { perOrganisation, type Organisation, type Person } from '../../organisation';

const tickets = perOrganisation(() => new Map<string, Person>());
/** The users whom the portal recognises when they return. */
const visitors = perOrganisation(() => new Map<string, Person>());

/** Returns the user of a portal ticket. A ticket is single-use. */
export function redeemTicket(organisation: Organisation, ticket: string): Person | undefined {
  // The ticket is read before it is deleted, so a second call with the same ticket returns
  // undefined, just as an unknown one does.
  const person = tickets(organisation).get(ticket);
  tickets(organisation).delete(ticket);
  return person;
}

/**
 * The script stands inside a template literal, so a backslash or a dollar sign with a brace added
 * to it would be interpreted here and not in the browser. The relative address portal/ticket works
 * because the page itself is served at portal, without a trailing slash. A stored visitor id is
 * tried at once; if the server no longer knows it, no ticket comes back and the form stays in use.
 */
const page = (name: string) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${name}</title>
<style>
  body { margin: 0; font: 16px/1.4 system-ui, sans-serif; color: #1d2b36; background: #eef4f3 }
  main { max-width: 320px; margin: 12vh auto 0; padding: 24px }
  h1 { font-size: 24px; margin: 0 0 4px } p { margin: 0 0 24px; color: #4a5a66 }
  label { display: block; margin-bottom: 16px; font-size: 14px }
  input { box-sizing: border-box; width: 100%; height: 48px; margin-top: 4px; padding: 0 12px; font: inherit; border: 1px solid #7d8a9a; border-radius: 8px }
  button { width: 100%; height: 48px; font: inherit; font-weight: 700; color: #fff; background: #0b5c55; border: 0; border-radius: 8px }
  output { display: block; min-height: 24px; margin-top: 12px; color: #b3261e }
</style>
<main>
  <h1>${name}</h1>
  <p>Staff portal</p>
  <form>
    <label>Staff name <input name="login" autocapitalize="none" autocomplete="username" required></label>
    <label>Password <input name="password" type="password" autocomplete="current-password" required></label>
    <button>Sign in</button>
    <output role="alert"></output>
  </form>
</main>
<script>
  // The app shows this page: in a web view on a phone, in a frame in a browser.
  const tell = (text) => {
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
    else window.parent.postMessage(text, document.referrer ? new URL(document.referrer).origin : location.origin);
  };
  const signIn = async (entries) => {
    const response = await fetch('portal/ticket', {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(entries),
    });
    const { ticket, visitor } = await response.json();
    if (!ticket) return false;
    document.cookie = 'visitor=' + visitor;
    tell(ticket);
    return true;
  };
  const visitor = /visitor=([^;]+)/.exec(document.cookie)?.[1];
  if (visitor) signIn({ visitor });
  const form = document.querySelector('form');
  form.addEventListener('submit', async (event) => {
    event.preventDefault();
    const said = document.querySelector('output');
    said.textContent = '';
    try {
      if (!(await signIn(Object.fromEntries(new FormData(form))))) said.textContent = 'Staff name or password is wrong.';
    } catch {
      said.textContent = 'The portal does not answer. Please try again.';
    }
  });
</script>
</html>`;

/** The web portal of an organisation whose users sign in there. */
export const portal: Module = {
  paths: {
    portal: { method: 'GET', headers: 'none', answer: ({ organisation }) => new Page(page(organisation.name)) },
    'portal/ticket': {
      headers: 'none',
      // A known visitor id wins over the name and password. Without one, String(undefined) matches
      // no key and the people are searched, with login and password compared as plain text, unlike
      // the encoded slots of the app's own sign-in. A locked person still gets a ticket here and
      // is turned away when signing in with it.
      answer: ({ organisation, slots }) => {
        const person =
          visitors(organisation).get(String(slots.visitor)) ??
          organisation.people.find(({ login, password }) => login === slots.login && password === slots.password);
        if (!person) return {};
        // Each sign-in issues a new pair, so one person can hold several visitor ids, for example
        // one per browser.
        const [ticket, visitor] = [randomUUID(), randomUUID()];
        tickets(organisation).set(ticket, person);
        visitors(organisation).set(visitor, person);
        return { ticket, visitor };
      },
    },
  },
};
