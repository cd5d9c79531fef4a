import { inject, Injectable, type Provider } from '@angular/core';
import {
  provideMissingTranslationHandler,
  provideTranslateLoader,
  provideTranslateService,
  TranslateService,
} from '@ngx-translate/core';
import { firstValueFrom, type Observable } from 'rxjs';
import { localStore } from '../storage/browser-store';
import { EnglishOfKeys } from './english-of-keys';
import { type Dictionary, dictionaryOf, languageOf } from './language';
import { TRANSLATION_RESOURCES, TranslationLoader, type TranslationResource } from './translation-loader';

/** Texts for code; templates use the pipe "translate". */
@Injectable({ providedIn: 'root' })
export class TranslationService {
  readonly translateService = inject(TranslateService);

  /** The dictionary in use. */
  get useLang(): Dictionary {
    return dictionaryOf(this.translateService.getCurrentLang());
  }

  /** A key's text, once the dictionary is there. Placeholders without a value stay as they stand. */
  get(key: string, values?: Record<string, string | number>): Promise<string> {
    return firstValueFrom(this.translateService.get(key, values) as Observable<string>);
  }

  /**
   * Shows all texts in an applet's language, as it is stored. Without one in that of the person. Settles once they are
   * there, or can't be had.
   */
  async use(storedLanguage?: string | null): Promise<void> {
    const language = storedLanguage || dictionaryOf(localStore.getItem('userCulture'));
    // Also when it is the one in use: another may still be loading, and would take its place.
    const texts = this.translateService.use(dictionaryOf(language));
    // Screen readers choose their voice by it, and browsers where words may break.
    document.documentElement.lang = languageOf(language);
    await firstValueFrom(texts).catch(() => undefined);
  }
}

export function provideTranslations(resources: readonly TranslationResource[], culture: string): Provider[] {
  return [
    { provide: TRANSLATION_RESOURCES, useValue: resources },
    provideTranslateService({
      loader: provideTranslateLoader(TranslationLoader),
      missingTranslationHandler: provideMissingTranslationHandler(EnglishOfKeys),
      lang: dictionaryOf(culture),
      fallbackLang: 'en',
    }),
  ];
}
