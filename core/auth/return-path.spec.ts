import { ReturnPath } from './return-path';

it.each([
  { name: 'redirectUrl', address: '?redirectUrl=session_storage&x=1', before: 'shop/cart', kept: 'shop/cart/?x=1' },
  { name: 'redirectUrl', address: '?redirectUrl=shop', before: null, kept: 'shop' },
  { name: 'redirectUrl', address: '#/shop/cart', before: 'old', kept: 'shop/cart' },
  { name: 'redirectUrl', address: '', before: 'old', kept: '/' },
  { name: 'postLoginUrl', address: '#/applets/G/objects', before: null, kept: 'applets/G/objects' },
  { name: 'postLoginUrl', address: '?postLoginUrl=applets/G&tab=2', before: null, kept: 'applets/G/?tab=2' },
  { name: 'postLoginUrl', address: '?postLoginUrl=applets%2FG&tab=2', before: null, kept: 'applets/G/?tab=2' },
  {
    name: 'postLoginUrl',
    address: '?postLoginUrl=session_storage&code=C&state=S',
    before: 'applets/G/promotion',
    kept: 'applets/G/promotion/?code=C&state=S',
  },
  { name: 'postLoginUrl', address: '#/', before: 'old', kept: '' },
  { name: 'postLoginUrl', address: '', before: 'old', kept: 'old' },
])('$name: the address "$address" after "$before" keeps "$kept"', ({ name, address, before, kept }) => {
  if (before) sessionStorage.setItem(name, before);
  history.replaceState(null, '', `/${address}`);
  const path = new ReturnPath(name, name === 'redirectUrl' ? { fallback: '/' } : {});
  if (address.startsWith('?')) history.replaceState(null, '', '/#/'); // as the router does
  path.keep();
  expect(path.get()).toBe(kept);
});
