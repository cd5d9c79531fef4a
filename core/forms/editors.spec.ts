import { Component, signal } from '@angular/core';
import { fireEvent, screen, waitFor } from '@testing-library/dom';
import { openScreen } from '../testing/open-screen';
import { CodeControlComponent } from './code-control.component';
import { FormFieldComponent } from './form-field.component';
import { RichTextControlComponent } from './rich-text-control.component';

const text = signal<string | null>(null);
const rules = signal<string | null>('a {}\n');
const isLocked = signal(false);

@Component({
  imports: [CodeControlComponent, FormFieldComponent, RichTextControlComponent],
  template: `
    <form-field label="Text"><rich-text-control [disabled]="isLocked()" [(value)]="text" /></form-field>
    <form-field label="Rules"><code-control [disabled]="isLocked()" [(value)]="rules" /></form-field>
  `,
})
class EditorsComponent {
  protected readonly text = text;
  protected readonly rules = rules;
  protected readonly isLocked = isLocked;
}

describe('editors', () => {
  const editor = (label: string) => screen.findByLabelText(label);
  // The first import takes longer than any screen may.
  beforeAll(() => Promise.all([import('./code-editor.component'), import('./rich-text-editor.component')]), 60_000);
  beforeEach(() => text.set(null));
  beforeEach(() => openScreen('/', [{ path: '', component: EditorsComponent }], {}));

  it.each([
    '<h2 id="title" class="lead">HERE <b>on</b> <i class="fa fa-leaf"></i></h2>\n<p></p><p style="color: red;">&nbsp;</p>',
    '<p>HERE</p><table border="1"><tbody><tr><td bgcolor="#eeeeee">14:00</td></tr></tbody></table>',
    '<p>HERE</p><iframe src="https://video.example/1" allowfullscreen=""></iframe>',
    'HERE without a block <a href="https://example.com" target="_blank">Find</a><br>',
  ])('change nothing but what is typed in %s', async (stored) => {
    const page = await editor('Text');
    text.set(stored);
    await waitFor(() => expect(page.textContent).toContain('HERE'));
    expect(text()).toBe(stored);
    const node = document.createTreeWalker(page, NodeFilter.SHOW_TEXT).nextNode() as Text;
    node.data = node.data.replace('HERE', 'THERE');
    fireEvent.input(page);
    await waitFor(() => expect(text()).toBe(stored.replace('HERE', 'THERE')));
  });

  it('never run what a stored text brings', async () => {
    const page = await editor('Text');
    text.set('<p>HERE<img src="x" onerror="alert(1)"><script>alert(2)</script></p>');
    await waitFor(() => expect(page.querySelector('img')).toBeTruthy());
    expect(page.innerHTML).not.toContain('alert');
    expect(text()).toContain('onerror'); // not the editor's to change before somebody edits
  });

  it('are read only while they are locked', async () => {
    const pages = [await editor('Text'), await editor('Rules')];
    const editable = () => pages.map((page) => page.getAttribute('contenteditable') === 'true');
    expect(editable()).toEqual([true, true]);
    isLocked.set(true);
    await waitFor(() => expect(editable()).toEqual([false, false]));
    isLocked.set(false);
  });
});
