import { inject, Injectable } from '@angular/core';
import { MissingTranslationHandler, type MissingTranslationHandlerParams, TranslateParser } from '@ngx-translate/core';

const GROUP = /^(?:[\w-]+\.)?[\w-]+\.(component\.html|component\.ts|service\.ts)\./;

/** Shows the English that ends a key when no dictionary has it. What is no key, a record's name for one, stays whole. */
@Injectable()
export class EnglishOfKeys extends MissingTranslationHandler {
  private readonly parser = inject(TranslateParser);

  override handle({ key, interpolateParams }: MissingTranslationHandlerParams): string {
    return GROUP.test(key) ? this.parser.interpolate(key.replace(GROUP, ''), interpolateParams)! : key;
  }
}
