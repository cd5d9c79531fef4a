import eslint from '@eslint/js';
import angular from 'angular-eslint';
import prettier from 'eslint-config-prettier';
import { defineConfig, globalIgnores } from 'eslint/config';
import tseslint from 'typescript-eslint';

/** Who may import whom, `import()` included. A folder always may import itself. */
const mayImport = {
  records: [],
  core: ['records'],
  viewer: ['records', 'core'],
  packages: ['core', '*/widget'],
  'packages/*/shared': ['records', 'core', '*/shared'],
  'packages/*/widget': ['records', 'core', '*/shared'],
  'packages/projects/widget': ['records', 'core', '*/shared', '*/widget'],
  'packages/*/management': ['records', 'core', '*/shared'],
  'packages/projects/management': ['records', 'core', '*/shared', '*/management'],
  admin: ['records', 'core', 'viewer', 'widgets', '*/shared', '*/widget', '*/management'],
  app: ['records', 'core', 'viewer', 'widgets', '*/shared', '*/widget'],
};

const inComponent = 'ClassDeclaration:has(> Decorator[expression.callee.name="Component"])';
const message = 'The state of a component lives in signals: make this readonly (signal, computed, input, inject …).';
const stores = 'The browser may refuse it: use `localStore` or `sessionStore` of core/storage.';
const mutableFields = [
  { selector: `${inComponent} > ClassBody > PropertyDefinition:not([readonly=true])`, message },
  {
    selector: `${inComponent} > ClassBody > MethodDefinition[kind="constructor"] TSParameterProperty:not([readonly=true])`,
    message,
  },
];

const importOf = (forbidden, message) => ({
  selector: `:matches(ImportDeclaration, ExportAllDeclaration, ExportNamedDeclaration, ImportExpression) > Literal.source[value=/${forbidden}/]`,
  message,
});
const syntax = (folder, ...more) => {
  const allowed = mayImport[folder];
  const names = allowed.map((name) => name.replace('*/', '[-a-z]+.')).join('|') || '-';
  const packages = folder === 'records' ? '^@angular.|' : '';
  const border = importOf(
    `${packages}^@velko.(?!(${names})(?![-a-z]))|^([.][.].)+(records|core|viewer|packages|admin|app|management|widget)(?![-a-z])`,
    `${folder} may import only: ${allowed.join(', ') || 'itself'}; other folders by their @velko path.`,
  );
  return { 'no-restricted-syntax': ['error', ...mutableFields, border, ...more] };
};
const borders = Object.keys(mayImport).map((folder) => ({ files: [`${folder}/**/*.ts`], rules: syntax(folder) }));

/** The features of the admin know nothing of each other: each can be read, changed and downloaded by itself. */
const features = ['admin/workspace/*/**/*.ts', 'admin/{content,promotion,publishing,users,widget-editor}/**/*.ts'];
const featureBorder = importOf(
  // \u002f is a slash: a selector can't hold one.
  String.raw`^([.][.].)+((?!(shell|testing|workspace)\u002f[^\u002f]+$)[-a-z]+\u002f|(workspace.)?features$)`,
  'What features share stands in admin/workspace itself, not in a folder below it.',
);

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
  { files: ['services/sample/**'], rules: { 'max-lines': 'off' } }, // a town is as long as it is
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
    files: ['{app,admin,core,viewer,packages}/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
  ...borders,
  { files: features, ignores: ['admin/workspace/objects/object-panes.ts'], rules: syntax('admin', featureBorder) },
  prettier,
]);
