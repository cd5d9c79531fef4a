import { Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form, FormField } from '@angular/forms/signals';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { TranslateService } from '@ngx-translate/core';
import { screen, waitFor, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { required } from '../forms/required';
import { openScreen } from '../testing/open-screen';
import { DialogFrameComponent } from './dialog-frame.component';
import { DialogService } from './dialog.service';

@Component({ selector: 'start', template: '<button>Begin</button>' })
class StartComponent {}

@Component({
  imports: [DialogFrameComponent, FormField],
  template: `
    <dialog-frame title="Rename" confirmText="Save" [canConfirm]="form().valid()" (confirm)="modal.close(name())">
      <input aria-label="Name" [formField]="form" />
    </dialog-frame>
  `,
})
class RenameComponent {
  protected readonly modal = inject(NgbActiveModal);
  readonly name = signal('');
  protected readonly form = form(this.name, (name) => required(name));
}

describe('dialogs', () => {
  const dialogs = () => TestBed.inject(DialogService);
  const button = (name: string | RegExp) => screen.findByRole<HTMLButtonElement>('button', { name });

  beforeEach(async () => {
    await openScreen('/', [{ path: '', component: StartComponent }], {});
    (await button('Begin')).focus();
  });

  it('asks before a delete, with the keyboard on "Cancel", and returns to where it was', async () => {
    const answer = dialogs().confirmDelete('Delete the applet?');
    await screen.findByRole('dialog', { name: 'Delete the applet?' });
    await waitFor(async () => expect(document.activeElement).toBe(await button(/Cancel/)));
    await userEvent.keyboard('{Escape}');
    expect(await answer).toBe(false);
    await waitFor(async () => expect(document.activeElement).toBe(await button('Begin')));

    const second = dialogs().confirmDelete('Delete the applet?');
    await userEvent.click(await button(/OK/));
    expect(await second).toBe(true);
  });

  it('takes no answer from the double click, or the key held down, that has opened it', async () => {
    const answer = dialogs().confirmDelete('Delete the applet?');
    const ok = await button(/OK/);
    ok.dispatchEvent(new MouseEvent('click', { detail: 2, bubbles: true }));
    ok.focus();
    const held = new KeyboardEvent('keydown', { key: 'Enter', repeat: true, bubbles: true, cancelable: true });
    expect(ok.dispatchEvent(held)).toBe(false);
    expect(screen.getByRole('dialog')).toBeTruthy();
    await userEvent.click(await button(/Cancel/));
    expect(await answer).toBe(false);
  });

  it('brings back what was ticked and chosen, and waits for a choice', async () => {
    TestBed.inject(TranslateService).setTranslation('en', { 'Copy {{name}}': 'Copy {{name}}' });
    TestBed.inject(TranslateService).use('en');
    const choices = [{ value: '7', name: 'Café <b>Lotsen</b>' }];
    const question = { title: 'Copy {{name}}', values: { name: '<i>X</i>' }, checkText: 'Objects too', choices };
    const answer = dialogs().confirm(question);
    await screen.findByRole('dialog', { name: 'Copy <i>X</i>' });
    expect((await button(/OK/)).disabled).toBe(true);
    await userEvent.selectOptions(screen.getByRole('combobox'), '7');
    expect(screen.getByRole('combobox').textContent).toContain('Café <b>Lotsen</b>');
    await userEvent.click(screen.getByLabelText('Objects too'));
    await userEvent.click(await button(/OK/));
    expect(await answer).toEqual({ isChecked: true, choice: '7' });
  });

  it('asks before Escape loses what was typed; "Cancel" means it', async () => {
    for (const isGivenUp of [false, true]) {
      const answer = dialogs().open(RenameComponent);
      await userEvent.type(await screen.findByLabelText('Name'), 'Café');
      await userEvent.keyboard('{Escape}');
      const question = await screen.findByRole('dialog', { name: /lose unsaved changes/ });
      await userEvent.click(within(question).getByRole('button', { name: isGivenUp ? /Continue/ : /Cancel/ }));
      if (!isGivenUp) {
        await waitFor(() => expect(question.isConnected).toBe(false));
        expect(screen.getByLabelText<HTMLInputElement>('Name').value).toBe('Café');
        await userEvent.click(await button(/Cancel/));
      }
      expect(await answer).toBeUndefined();
    }
  });

  it('shows a form that Enter sends, once it can be sent', async () => {
    const answer = dialogs().open<string, RenameComponent>(RenameComponent, (dialog) => dialog.name.set('Café'));
    await screen.findByRole('dialog', { name: 'Rename' });
    const name = screen.getByLabelText('Name');
    await waitFor(() => expect(document.activeElement).toBe(name));
    await userEvent.clear(name);
    await userEvent.keyboard('{Enter}');
    await userEvent.type(name, 'Kafé{Enter}');
    expect(await answer).toBe('Kafé');
  });
});
