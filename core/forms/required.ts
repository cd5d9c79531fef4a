// eslint-disable-next-line no-restricted-imports -- the one place that builds on it
import { required as isFilled, requiredError, validate } from '@angular/forms/signals';

/** The field must be filled in: blanks alone are nothing. */
export const required: typeof isFilled = (path, config) => {
  isFilled(path, config);
  validate(path, ({ state, value }) => {
    const text = value();
    const isBlank = typeof text === 'string' && text !== '' && !text.trim();
    return isBlank && state.required() ? requiredError() : undefined;
  });
};
