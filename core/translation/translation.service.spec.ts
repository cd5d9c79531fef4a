import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslatePipe } from '@ngx-translate/core';
import { provideTranslations, TranslationService } from './translation.service';

const invalid = 'The file "{{fileName}}" is invalid. Allowed file types are {{acceptedFiles}}.';
const files: Record<string, object> = {
  'i18n/en.json?v=1': {
    'a.component.html': { Save: 'Save' },
    'b.component.ts': { Old: 'Old' },
  },
  'i18n/pdf.en.json?v=1': { 'b.component.ts': { [invalid]: invalid, 'No.': 'No.', 'No. of items': 'No. of items' } },
  'i18n/sv.json?v=1': { 'a.component.html': { Save: 'Spara' } },
  'i18n/pdf.sv.json?v=1': { 'b.component.ts': { 'No. of items': 'Antal' } },
};

@Component({ imports: [TranslatePipe], template: `{{ 'a.component.html.Save' | translate }}` })
class ButtonText {}

function start(culture: string) {
  const resources = [
    { prefix: 'i18n/', suffix: '.json?v=1' },
    { prefix: 'i18n/', module: 'pdf', suffix: '.json?v=1' },
  ];
  TestBed.configureTestingModule({ providers: [provideHttpClientTesting(), provideTranslations(resources, culture)] });
  const translation = TestBed.inject(TranslationService);
  const http = TestBed.inject(HttpTestingController);
  /** The files arrive in reverse order. */
  const answer = () =>
    http
      .match(() => true)
      .filter(({ cancelled }) => !cancelled)
      .toReversed()
      .forEach((call) => call.flush(files[call.request.urlWithParams]!));
  return { translation, http, answer };
}

describe('texts', () => {
  it('come from all files of a language, a later group in place of an earlier one', async () => {
    const { translation, answer } = start('sv-SE');
    const early = translation.get('a.component.html.Save');
    answer();
    expect(await early).toBe('Spara');
    expect(await translation.get('b.component.ts.No. of items')).toBe('Antal');
    expect(await translation.get('b.component.ts.No.')).toBe('No.'); // English has it
    expect(await translation.get(`b.component.ts.${invalid}`)).toBe(invalid); // no values, no change
    const named = await translation.get(`b.component.ts.${invalid}`, { fileName: 'a.gif', acceptedFiles: '.png' });
    expect(named).toBe('The file "a.gif" is invalid. Allowed file types are .png.');
    expect(await translation.get('b.component.ts.Old')).toBe('Old');
  });

  it('follow a switch of language on the screen', async () => {
    const { translation, answer } = start('en-GB');
    answer();
    const fixture = TestBed.createComponent(ButtonText);
    await fixture.whenStable();
    expect(fixture.nativeElement.textContent).toBe('Save');
    localStorage.setItem('userCulture', 'de-DE');
    for (const { language, text, named } of [
      { language: 'se', text: 'Spara', named: 'sv' },
      { language: null, text: 'Save', named: 'en' }, // the person's own has no texts
    ]) {
      void translation.use(language);
      answer();
      await fixture.whenStable();
      expect(fixture.nativeElement.textContent).toBe(text);
      expect(document.documentElement.lang).toBe(named);
    }
  });

  it('wait for a file that comes late, and are the English of their keys when one never comes', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    vi.useFakeTimers();
    const { translation, http, answer } = start('sv');
    const lose = (file: string) => http.expectOne(file).flush('', { status: 503, statusText: '' });
    lose('i18n/pdf.sv.json?v=1');
    lose('i18n/pdf.en.json?v=1');
    answer();
    vi.advanceTimersByTime(1000);
    lose('i18n/pdf.en.json?v=1');
    answer();
    vi.advanceTimersByTime(1000);
    lose('i18n/pdf.en.json?v=1');
    vi.useRealTimers();
    expect(await translation.get('a.component.html.Save')).toBe('Spara');
    const named = await translation.get(`b.component.ts.${invalid}`, { fileName: 'a.gif', acceptedFiles: '.png' });
    expect(named).toBe('The file "a.gif" is invalid. Allowed file types are .png.');
    for (const name of ['St. Erik', 'a.component.b', 'constructor', '{{name}}']) {
      expect(await translation.get(name)).toBe(name);
    }
  });
});
