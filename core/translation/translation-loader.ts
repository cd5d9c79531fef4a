import { HttpBackend, HttpClient } from '@angular/common/http';
import { inject, Injectable, InjectionToken } from '@angular/core';
import { TranslateLoader, type TranslationObject } from '@ngx-translate/core';
import { forkJoin, map, type Observable, retry } from 'rxjs';

/** One dictionary file: `prefix` + "<module>." + the language + `suffix`. */
export interface TranslationResource {
  readonly prefix: string;
  /** Missing for a program's own dictionary. */
  readonly module?: string;
  readonly suffix: string;
}
export const TRANSLATION_RESOURCES = new InjectionToken<readonly TranslationResource[]>('translation resources', {
  factory: () => [{ prefix: '/assets/i18n/', suffix: '.json' }],
});

const AGAIN = { count: 2, delay: 1000 };

/**
 * Reads all files of a language at once and merges them in the order of the list. One that can't be fetched, after some
 * tries, fails the language.
 */
@Injectable()
export class TranslationLoader extends TranslateLoader {
  private readonly http = new HttpClient(inject(HttpBackend));
  private readonly resources = inject(TRANSLATION_RESOURCES);

  override getTranslation(language: string): Observable<TranslationObject> {
    const files = this.resources.map(({ prefix, module, suffix }) =>
      this.http.get<TranslationObject>(`${prefix}${module ? `${module}.` : ''}${language}${suffix}`).pipe(retry(AGAIN)),
    );
    // Without what every object has: a record may be named "constructor", and is looked up like a key.
    return forkJoin(files).pipe(map((loaded) => Object.assign(Object.create(null), ...loaded) as TranslationObject));
  }
}
