export { appDictionaries as dictionaries } from '@velko/records/packages';
