import { posix, relative, sep } from 'node:path';
import eslint from '@eslint/js';
import angular from 'angular-eslint';
import prettier from 'eslint-config-prettier';
import { defineConfig, globalIgnores } from 'eslint/config';
import tseslint from 'typescript-eslint';

const plugIn = ['records', 'core', 'packages/*/shared'];
const app = [...plugIn, 'viewer', 'packages/widgets.ts', 'packages/*/widget'];
const admin = [...app, 'packages/*/management'];
/** The features of the admin know nothing of each other: each can be read, changed and downloaded by itself. */
const feature = [...admin, 'admin/*.ts', 'admin/shell', 'admin/testing', 'admin/workspace/(?!features)*.ts'];
const allFeatures = [...admin, 'admin'];

/** What a folder may import beside itself. "*" stands for one name; the last line that fits a file holds for it. */
const mayImport = {
  records: [],
  core: ['records'],
  viewer: ['records', 'core'],
  'packages/widgets.ts': ['core', 'packages/*/widget'],
  'packages/*/shared': plugIn,
  'packages/*/widget': plugIn,
  'packages/*/management': plugIn,
  'packages/projects/widget': [...plugIn, 'packages/*/widget'],
  'packages/projects/management': [...plugIn, 'packages/*/management'],
  app,
  'admin/*': feature,
  'admin/content/*': feature,
  'admin/workspace/*': feature,
  'admin/workspace/objects/object-panes.ts': allFeatures,
  'admin/workspace/*.ts': allFeatures,
  'admin/*.ts': allFeatures,
  'admin/shell': allFeatures,
  'admin/testing': allFeatures,
  services: ['records'],
};

/** The part of a path that a line of the table names. */
const placeOf = (path, line) => path.match(`^${line.replaceAll('.', '[.]').replaceAll('*', '[^/]+')}(?=/|$)`)?.[0];
const borders = {
  create(context) {
    const file = relative(import.meta.dirname, context.filename).replaceAll(sep, '/');
    const line = Object.keys(mayImport).findLast((line) => placeOf(file, line)) ?? file;
    const others = mayImport[line] ?? [];
    const area = file.match(/^packages\/[^/]+\/|^[^/]+\//)[0];

    const check = ({ source }) => {
      const name = source.value ?? source.quasis?.[0].value.cooked ?? '.';
      const isRelative = name.startsWith('.');
      if (!isRelative && !name.startsWith('@velko/') && area !== 'records/') return; // somebody else's package
      const path = isRelative
        ? posix.join(file, '..', name)
        : name.replace('@velko/', /^@velko\/(records|core|viewer)\//.test(name) ? '' : 'packages/');
      const target = path.replace(/([.]ts)?$/, '.ts');
      if (![placeOf(file, line), ...others].some((place) => placeOf(target, place))) {
        context.report({ node: source, message: `${line} may import only ${['itself', ...others].join(', ')}.` });
      } else if (isRelative !== (target.startsWith(area) || area === 'services/')) {
        context.report({ node: source, message: 'Write relative paths inside a folder, and @velko/… across folders.' });
      }
    };
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      TSImportType: check,
      ExportAllDeclaration: check,
      'ExportNamedDeclaration[source]': check,
    };
  },
};

const inComponent = 'ClassDeclaration:has(> Decorator[expression.callee.name="Component"])';
const message = 'The state of a component lives in signals: make this readonly (signal, computed, input, inject …).';
const stores = 'The browser may refuse it: use `localStore` or `sessionStore` of core/storage.';
const newer = [
  ['Map', 'groupBy'],
  ['Object', 'groupBy'],
  ['Promise', 'withResolvers'],
  ['URL', 'parse'],
].map(([object, property]) => ({ object, property, message: 'Safari 17 does not know it.' }));
const ofForms = {
  name: '@angular/forms/signals',
  importNames: ['required'],
  message: 'It is content with blanks: use `required` of core/forms.',
};
const mutableFields = [
  { selector: `${inComponent} > ClassBody > PropertyDefinition:not([readonly=true])`, message },
  {
    selector: `${inComponent} > ClassBody > MethodDefinition[kind="constructor"] TSParameterProperty:not([readonly=true])`,
    message,
  },
];

export default defineConfig([
  globalIgnores(['dist', 'tmp', '.angular', '.data', 'android', 'ios', 'assets']),
  {
    files: ['**/*.ts'],
    extends: [eslint.configs.recommended, tseslint.configs.recommended],
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      'no-empty-pattern': ['error', { allowObjectPatternsAsParameters: true }],
      'max-lines': ['warn', 400],
    },
  },
  {
    files: ['**/*.ts'],
    ignores: ['{e2e,tools}/**', '*'], // they may reach everything
    plugins: { velko: { rules: { borders } } },
    rules: { 'velko/borders': 'error' },
  },
  { files: ['services/**/sample/**'], rules: { 'max-lines': 'off' } }, // a town is as long as it is
  {
    files: ['{app,admin,core,viewer,packages}/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    languageOptions: { parserOptions: { projectService: true } },
    rules: {
      // The selectors are the system's own names: applets' style rules and both programs refer to them.
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
      '@angular-eslint/no-output-on-prefix': 'off',
      '@typescript-eslint/no-floating-promises': 'error',
      'no-restricted-syntax': ['error', ...mutableFields],
      'no-restricted-imports': ['error', { paths: [ofForms] }],
      'no-restricted-properties': ['error', ...newer],
      'no-restricted-globals': [
        'error',
        ...['localStorage', 'sessionStorage'].map((name) => ({ name, message: stores })),
      ],
    },
  },
  {
    files: ['**/*.spec.ts', 'core/testing/set-up.ts', 'core/storage/browser-store.ts', 'app/phone/simulation/*.ts'],
    rules: {
      'no-restricted-globals': 'off',
      'no-restricted-properties': [
        'error',
        {
          object: 'vi',
          property: 'waitFor',
          message: 'It gives up after a second: take waitFor of @testing-library/dom.',
        },
      ],
    },
  },
  {
    files: ['e2e/**/*.ts'],
    rules: {
      'no-restricted-properties': [
        'error',
        {
          property: 'waitForTimeout',
          message: 'Wait for the thing itself: no while is long enough on a busy machine.',
        },
      ],
    },
  },
  {
    files: ['{app,admin,core,viewer,packages}/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
    rules: {
      '@angular-eslint/template/label-has-associated-control': ['error', { controlComponents: ['number-control'] }],
    },
  },
  prettier,
]);
