import { signal } from '@angular/core';
import { email, type FieldTree, form } from '@angular/forms/signals';
import { required } from '@velko/core/forms/required';

/** To whom an entry is sent, and with which words. */
export interface CopyMail {
  readonly email: string;
  readonly message: string;
}
export const NO_MAIL: CopyMail = { email: '', message: '' };

export const copyMail = (): FieldTree<CopyMail> =>
  form(signal(NO_MAIL), (mail) => {
    required(mail.email);
    email(mail.email, { message: 'form-content.component.html.Invalid e-mail address' });
  });
