import type { Person } from './identity.ts';
import { escape, type Language, page } from './page.ts';

const texts = {
  en: {
    title: 'Sign in',
    hint: 'These people are made up. Choose whom you want to be.',
    cancel: 'Cancel',
    account: 'Your account',
    accountHint: 'The real sign-in server shows the person’s account here.',
    document: 'Document',
    documentHint: 'The real viewer shows this document here:',
    store: 'App store',
    storeHint: 'The phone’s real store offers the new version here.',
  },
  sv: {
    title: 'Logga in',
    hint: 'Personerna är påhittade. Välj vem du vill vara.',
    cancel: 'Avbryt',
    account: 'Ditt konto',
    accountHint: 'Här visar den riktiga inloggningsservern personens konto.',
    document: 'Dokument',
    documentHint: 'Här visar den riktiga visaren det här dokumentet:',
    store: 'Appbutik',
    storeHint: 'Här erbjuder telefonens riktiga butik den nya versionen.',
  },
};
export function signInPage(people: readonly Person[], language: Language): string {
  const { title, hint, cancel } = texts[language];
  const entries = people.map(
    ({ sub, name, role, picture }) => `<li><a href="?login=${encodeURIComponent(sub)}">
      ${picture ? `<img src="${escape(picture)}" alt="">` : `<span class="letter">${escape([...name][0])}</span>`}
      <span><b>${escape(name)}</b>${escape(role)}</span></a></li>`,
  );
  const body = `<h1>${title}</h1><p>${hint}</p><ul>${entries.join('')}</ul><a class="cancel" href="?cancel">${cancel}</a>`;
  return page(title, body + phoneScript, language);
}

export function accountPage(language: Language): string {
  const { account, accountHint } = texts[language];
  return page(account, `<h1>${account}</h1><p>${accountHint}</p>`, language);
}

export function documentPage(address: string, language: Language): string {
  const { document, documentHint } = texts[language];
  return page(document, `<h1>${document}</h1><p>${documentHint}</p><p>${escape(address)}</p>`, language);
}
export function storePage(language: Language): string {
  const { store, storeHint } = texts[language];
  return page(store, `<h1>${store}</h1><p>${storeHint}</p>`, language);
}

/**
 * A phone's in-app browser runs the app's scripts in this page, and so the keychain's credentials come and go. A phone
 * that is simulated in a browser can't reach into its frame: it sends the scripts. The page goes on with credentials
 * as soon as the phone has read them.
 */
const phoneScript = `<script>
  if (parent !== window) {
    sessionStorage.clear();
    addEventListener('message', function run({ source, origin, data }) {
      if (source !== parent || !/^http:..localhost:[0-9]+$/.test(origin)) return;
      const value = (0, eval)(data.script);
      source.postMessage({ id: data.id, value }, origin);
      const credentials = sessionStorage.getItem('VelkoCredentials');
      if (!credentials || value !== credentials) return;
      removeEventListener('message', run); // the phone reads on: going on twice would spoil the sign-in
      location.search = new URLSearchParams({ login: JSON.parse(credentials).login });
    });
    parent.postMessage({ isLoaded: true }, '*');
  }
  addEventListener('click', (event) => {
    const login = new URLSearchParams(event.target.closest('a')?.search).get('login');
    if (!login || sessionStorage.getItem('UseVelkoCredentials') !== 'true') return;
    event.preventDefault();
    sessionStorage.setItem('VelkoCredentials', JSON.stringify({ login }));
  });
</script>`;
