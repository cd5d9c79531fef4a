import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RichTextDirective } from './rich-text.directive';

@Component({ imports: [RichTextDirective], template: '<section [richText]="html()"></section>' })
class Text {
  readonly html = signal<string | null>(null);
}
const film = '<iframe src="https://film.example/" sandbox="allow-scripts"></iframe>';

it.each([
  { step: 'a word typed before it', from: `<p>a</p>${film}<p>b</p>`, to: `<p>a b</p>${film}<p>b</p>`, stays: true },
  { step: 'a word beside it', from: `<p>a ${film} b</p>`, to: `<p>a ${film} <b>b</b></p>`, stays: true },
  { step: 'paragraphs added and taken', from: `<p>a</p><p>b</p>${film}`, to: `<p>c</p>${film}<p>d</p>`, stays: false },
  { step: 'a paragraph added', from: film, to: `<p>a</p>${film}`, stays: true },
  { step: 'a style on its block', from: `<p>${film}</p>`, to: `<p class="x">${film}</p>`, stays: false },
  { step: 'the same twice', from: `<p>a</p><p>a</p>${film}`, to: `<p>a</p>${film}`, stays: true },
])('$step: the frame stays $stays', async ({ from, to, stays }) => {
  const fixture = TestBed.createComponent(Text);
  const section = (fixture.nativeElement as HTMLElement).querySelector('section')!;
  const show = async (html: string | null) => {
    fixture.componentInstance.html.set(html);
    await fixture.whenStable();
    expect(section.innerHTML).toBe(html ?? '');
    return section.querySelector('iframe');
  };
  const frame = await show(from);
  expect((await show(to)) === frame).toBe(stays);
  await show(null);
});

it('lets nothing in that runs', async () => {
  const fixture = TestBed.createComponent(Text);
  fixture.componentInstance.html.set('<img src="x" onerror="alert(1)"><script>alert(1)</script>');
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).innerHTML).toBe('<section><img src="x"></section>');
});
